// Glyphs cut from the distance field in _Texture. Face, outline and shadow are quads of their own, so one
// material serves every style. A vertex's uv is in texels; its extra holds, in the field's units, the level of the
// edge (x), how soft the edge is (y), and how much the field changes in one texel (z).
// Where w is 1 the opacity is squared, so that an outline does not darken the face of a text that is fading.
//   WORLD   bends with the track and fades into the fog
#pragma keywords WORLD
#pragma queue 3000
#pragma blend Alpha
#pragma depth_write off
#pragma cull None

varying vec4 vColor;
varying vec2 vTexel;
flat varying vec3 vEdge;

#ifdef VERTEX
#include "include/world.glsl"

void main() {
    vec3 world = WorldPosition(ObjectToWorld());
    vColor = aColor * aTint;
    vColor.a *= mix(1.0, vColor.a, aExtra.w);
#ifdef WORLD
    world = Bend(world);
    vColor.a *= 1.0 - FogAmount(distance(_CameraPosition, world));
#endif
    gl_Position = ToClip(world);
    vTexel = vec2(aUv.x, -aUv.y);
    vEdge = aExtra.xyz;
}
#endif

#ifdef FRAGMENT
uniform sampler2D _Texture = clear;

void main() {
    float field = texture(_Texture, vec2(0, 1) + vTexel / vec2(textureSize(_Texture, 0))).a;
    float ramp = vEdge.y + vEdge.z * length(dFdx(vTexel));
    outColor = vec4(vColor.rgb, vColor.a * clamp((field - vEdge.x) / ramp + 0.5, 0.0, 1.0));
}
#endif
