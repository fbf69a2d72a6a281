// All the sky that the lowest quality tier has: the fog's colour, deepening upwards. The other tiers draw nothing.
#pragma queue 2390
#pragma depth_write off
#pragma cull None
#pragma keywords _LOW_QUALITY

varying float vHeight;

#ifdef VERTEX
#include "include/geometry.glsl"

const float JustInsideFarPlane = 0.999999;
const float SineOfDeepest = 0.4;

void main() {
    // Lowered, to reach behind the curve of the land.
    vec3 direction = Unit(Unit(aPosition) - vec3(0.0, 0.6, 0.0));
    vHeight = direction.y / SineOfDeepest;
#ifdef _LOW_QUALITY
    gl_Position = ToClip(_CameraPosition + direction * 10.0);
    gl_Position.z = gl_Position.w * JustInsideFarPlane;
#else
    gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
#endif
}
#endif

#ifdef FRAGMENT
uniform vec3 _FogColor;

const vec3 Zenith = vec3(0.2, 0.36, 0.92);

void main() {
    vec3 deepest = mix(_FogColor * _FogColor, Zenith, 0.5);
    outColor = vec4(mix(_FogColor, deepest, clamp(vHeight, 0.0, 1.0)), 1.0);
}
#endif
