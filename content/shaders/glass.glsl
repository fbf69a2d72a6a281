// An upright glass: clear in the middle, bright at its edges, with a streak of light down the left.
#pragma queue 3000
#pragma blend Alpha
#pragma depth_write off

varying float vAcross;  // -1 at the left edge, 1 at the right.
varying vec4 vColor;

#ifdef VERTEX
#include "include/geometry.glsl"

uniform vec4 _Color = vec4(0.85, 0.95, 1, 1);

void main() {
    mat3x4 toWorld = ObjectToWorld();
    vec3 world = WorldPosition(toWorld);
    gl_Position = ToClip(world);
    vAcross = dot(WorldNormal(toWorld), Unit(cross(_CameraPosition - world, vec3(0.0, 1.0, 0.0))));
    vColor = _Color * aTint;
}
#endif

#ifdef FRAGMENT
void main() {
    float edge = smoothstep(0.7, 1.0, abs(vAcross));
    float streak = 1.0 - smoothstep(0.07, 0.13, abs(vAcross + 0.48));
    outColor = vec4(vColor.rgb, vColor.a * (0.14 + 0.55 * edge + 0.45 * streak));
}
#endif
