// Particles, trails and lines: see-through, unlit, and gone in the fog. Set the material's blend to Additive for light.
//   TEXTURED   multiplies by _Texture, which drifts by _Scroll each second
//   ROUND      cuts a soft dot out of the quad, with no texture to read
#pragma keywords TEXTURED ROUND
#pragma queue 3000
#pragma blend Alpha
#pragma depth_write off
#pragma cull None

varying vec4 vColor;
varying vec2 vUv;

#ifdef VERTEX
#include "include/world.glsl"

uniform vec4 _Color = vec4(1);
uniform vec4 _TextureTiling = vec4(1, 1, 0, 0);
uniform vec2 _Scroll = vec2(0);
uniform float _Fog = 1;  // How much the fog and the distance thin it out.

void main() {
    vec3 world = Bend(WorldPosition(ObjectToWorld()));
    gl_Position = ToClip(world);

    float range = distance(_CameraPosition, world);
    vColor = aColor * aTint * _Color;
    vColor.a *= mix(1.0, (1.0 - FogAmount(range)) * DistanceFade(range), _Fog);
    vUv = aUv * _TextureTiling.xy + _TextureTiling.zw + fract(_Scroll * _Clock);
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Texture = white;
uniform float _Hardness = 1;  // Of a round dot: 1 is a glow, 8 a disc.

void main() {
    outColor = vColor;
#ifdef TEXTURED
    outColor *= texture(_Texture, vUv);
#endif
#ifdef ROUND
    vec2 fromCentre = vUv * 2.0 - 1.0;
    float inside = clamp((1.0 - dot(fromCentre, fromCentre)) * _Hardness, 0.0, 1.0);
    outColor.a *= inside * inside;
#endif
}
#endif
