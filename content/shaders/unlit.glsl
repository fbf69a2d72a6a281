// Vertex colours as they are, bent and fogged with the world: signs, screens, portals, sprites.
//   TEXTURED   multiplies by _Texture, which drifts by _Scroll each second
#pragma keywords SKINNED TEXTURED _LOW_QUALITY

varying vec4 vColor;
#ifdef TEXTURED
varying vec2 vUv;
varying vec4 vFog;
#endif

#ifdef VERTEX
#include "include/world.glsl"

uniform vec4 _Color = vec4(1);
uniform float _Intensity = 1;
uniform float _Fog = 1;  // How much of the fog reaches it.
uniform vec4 _TextureTiling = vec4(1, 1, 0, 0);
uniform vec2 _Scroll = vec2(0);
uniform float _Backdrop = 0;  // 1 puts it behind everything else, with its parts in index order. No fog thins it, but its alpha fades it into the fog.

const float JustBeforeSky = 0.99999;

void main() {
    vec3 world = Bend(WorldPosition(ObjectToWorld()));
    gl_Position = ToClip(world);
    gl_Position.z = mix(gl_Position.z, gl_Position.w * JustBeforeSky, _Backdrop);

    float range = distance(_CameraPosition, world);
    float fog = FogAmount(range) * _Fog;
    vColor = aColor * aTint * _Color;
    vColor.a *= Solidity(fog * (1.0 - _Backdrop));
    fog = mix(fog, 1.0, (1.0 - aColor.a) * _Backdrop);
    vColor.rgb *= _Intensity;
#ifdef TEXTURED
    vUv = aUv * _TextureTiling.xy + _TextureTiling.zw + fract(_Scroll * _Clock);
    vFog = vec4(FogColor(world, range), fog);
#else
    vColor.rgb = mix(vColor.rgb, FogColor(world, range), fog);
#endif
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Texture = white;

void main() {
    outColor = vColor;
#ifdef TEXTURED
    outColor *= texture(_Texture, vUv);
    outColor.rgb = mix(outColor.rgb, vFog.rgb, vFog.a);
#endif
}
#endif
