// All the sky that the lowest quality tier has: the fog's colour, deepening upwards. The other tiers draw nothing.
// Vertex colours paint on it by their alpha, in index order: white is cloud, and black is skyline.
#pragma queue 2390
#pragma depth_write off
#pragma cull None
#pragma keywords _LOW_QUALITY

varying vec3 vColor;

#ifdef VERTEX
#include "include/geometry.glsl"
#include "include/low_sky.glsl"

const float JustInsideFarPlane = 0.999999;
const vec3 Skyline = vec3(0.36, 0.32, 0.9);

void main() {
    vec3 direction = Unit(aPosition);
#ifdef _LOW_QUALITY
    gl_Position = ToClip(_CameraPosition + direction * 10.0);
    gl_Position.z = gl_Position.w * JustInsideFarPlane;
#else
    gl_Position = vec4(0.0, 0.0, 2.0, 1.0);
#endif

    vec3 paint = mix(mix(_FogColor, Skyline, 0.3 + 0.3 * LowSkyWarmth()), min(_FogColor + 0.4, 1.0), aColor.r);
    vColor = mix(LowSkyColor(direction.y), paint, aColor.a);
}
#endif

#ifdef FRAGMENT
void main() {
    outColor = vec4(vColor, 1.0);
}
#endif
