// A soft round shade under whatever stands on the ground. Put it on a flat quad with uvs from 0 to 1.
#pragma queue 2450
#pragma blend Multiply
#pragma depth_write off
#pragma cull None

varying vec2 vFromCentre;
varying vec4 vColor;

#ifdef VERTEX
#include "include/world.glsl"

uniform vec4 _Color = vec4(0.62, 0.6, 0.74, 1);  // What the ground is multiplied by, at the centre.

// The ground bends only at its own vertices, so the shadow slides along the line of sight to stay in front of it.
const float Lift = 0.005;

void main() {
    vec3 world = Bend(WorldPosition(ObjectToWorld()));
    gl_Position = ToClip(mix(world, _CameraPosition, Lift));

    vFromCentre = aUv * 2.0 - 1.0;
    vColor = _Color * aTint;
    vColor.a *= 1.0 - FogAmount(distance(_CameraPosition, world));
}
#endif

#ifdef FRAGMENT
void main() {
    float depth = vColor.a * (1.0 - smoothstep(0.0, 1.0, dot(vFromCentre, vFromCentre)));
    outColor = vec4(mix(vec3(1.0), vColor.rgb, depth), depth);
}
#endif
