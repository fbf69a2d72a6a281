// The surface of nearly everything: vertex colours under a soft sun, with a rim and a touch of gloss.
//   TEXTURED         multiplies by _Texture
//   RECEIVE_SHADOW   shows the runner's projected shadow (for roads; never on the lowest quality)
//   OWN_LAMP         is lit by a fixed, warm lamp instead of the mood (for a screen that has none)
#pragma keywords SKINNED TEXTURED RECEIVE_SHADOW OWN_LAMP _LOW_QUALITY

#if defined(RECEIVE_SHADOW) && !defined(_LOW_QUALITY)
#define SHADOWED
#endif

varying vec4 vColor;
#ifdef TEXTURED
varying vec2 vUv;
varying vec3 vSheen;
#endif
#ifdef SHADOWED
varying vec3 vShadow;  // Where to look in the shadow map, and how dark it may get.
#endif

#ifdef VERTEX
#include "include/world.glsl"
#include "include/lighting.glsl"

uniform vec4 _Color = vec4(1);
uniform vec4 _Emission = vec4(0);            // Light of its own, added.
uniform float _Intensity = 1;                // Brightness, for flashes.
uniform float _Rim = 0.3;
uniform float _Gloss = 0.12;                 // Added to the gloss of the vertices.
uniform vec4 _SpecColorIntensity = vec4(1);  // The highlight's colour and strength.
uniform vec4 _TextureTiling = vec4(1, 1, 0, 0);
uniform mat4 _ShadowCameraView;
uniform vec4 _ShadowParams;
uniform vec2 _ShadowSpan = vec2(-1000, 1000);  // The shadow falls between these heights.

const float ShadowSpanFade = 0.35;

void main() {
    mat3x4 toWorld = ObjectToWorld();
    vec3 straight = WorldPosition(toWorld);
    vec3 world = Bend(straight);
    gl_Position = ToClip(world);

    vec3 normal = WorldNormal(toWorld);
    float range = distance(_CameraPosition, world);
    vec3 toCamera = (_CameraPosition - world) / range;
    vec4 paint = aColor * aTint * _Color;
    float gloss = min(aExtra.x + _Gloss, 1.0);
    float glow = aExtra.y;

    // The shaded side takes on more of the paint's own hue, which keeps it rich instead of grey.
    float sunlit = Sunlit(normal);
    vec3 hue = paint.rgb / max(max(paint.r, paint.g), max(paint.b, 0.01));
    vec3 light = Ambient(normal) * mix(0.78 + 0.3 * hue, vec3(1.0), sunlit) + _SunColor * sunlit;
    vec3 body = paint.rgb * mix(light, vec3(1.1), glow) * _Intensity;

    // Floors are always seen at a grazing angle; a rim on them would wash the road out.
    float edge = 1.0 - clamp(dot(normal, toCamera), 0.0, 1.0);
    float rim = edge * edge * edge * (1.0 - normal.y * normal.y) * _Rim;
    float highlight = Highlight(normal, toCamera, 6.0 + 10.0 * gloss) * gloss * sunlit;
    vec3 sheen = (_AmbientSky + 0.5 * _SunColor) * (0.45 + 0.55 * paint.rgb) * rim + _Emission.rgb +
                 1.4 * _SunColor * _SpecColorIntensity.rgb * (_SpecColorIntensity.a * highlight);

    float fog = FogAmount(range);
    paint.a *= Solidity(fog);
#ifdef TEXTURED
    vUv = aUv * _TextureTiling.xy + _TextureTiling.zw;
    vColor = vec4(body * (1.0 - fog), paint.a);
    vSheen = mix(sheen, FogColor(world, range), fog);
#else
    vColor = vec4(mix(min(body + sheen, 1.0), FogColor(world, range), fog), paint.a);
#endif

#ifdef SHADOWED
    float belowCeiling = clamp(2.0 - straight.y * _ShadowParams.z, 0.0, 1.0);
    float toSpansEnd = min(straight.y - _ShadowSpan.x, _ShadowSpan.y - straight.y);
    float inSpan = clamp(toSpansEnd / ShadowSpanFade, 0.0, 1.0);
    float darkness = _ShadowParams.x * _SunShadowStrength * belowCeiling * inSpan * max(normal.y, 0.0);
    vShadow = vec3((_ShadowCameraView * vec4(straight, 1.0)).xy, darkness);
#endif
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Texture = white;
uniform sampler2D _ShadowMapColor = clear;

const vec3 ShadowAbsorption = vec3(0.98, 1.0, 0.7);
const float ShadowBlur = 2.0;  // A mipmap level: give the shadow map mipmaps for a soft edge.
// The span of the blurred edge that shows. Its fringes would have the teeth of that level's few pixels.
const float ShadowEdgeStart = 0.2, ShadowEdgeEnd = 0.8;
const float ShadowMargin = 0.06;

void main() {
    outColor = vColor;
#ifdef TEXTURED
    outColor *= texture(_Texture, vUv);
    outColor.rgb += vSheen;
#endif
#ifdef SHADOWED
    // The shadow fades towards the map's border, or whoever crossed it would be smeared over the whole road.
    vec2 toBorder = 0.5 - abs(vShadow.xy - 0.5);
    float inside = min(min(toBorder.x, toBorder.y) / ShadowMargin, 1.0);
    if (inside > 0.0) {
        float blurred = textureLod(_ShadowMapColor, vShadow.xy, ShadowBlur).a;
        float cover = smoothstep(ShadowEdgeStart, ShadowEdgeEnd, blurred);
        outColor.rgb *= 1.0 - ShadowAbsorption * (cover * inside * vShadow.z);
    }
#endif
}
#endif
