// A soft round shade under whatever stands on the ground. Put it on a flat quad with uvs from 0 to 1.
#pragma queue 2450
#pragma blend Alpha
#pragma depth_write off
#pragma cull None

varying vec2 vFromCentre;
varying vec4 vColor;

#ifdef VERTEX
#include "include/world.glsl"

uniform vec4 _Color = vec4(0.14, 0.08, 0.22, 0.45);

// The ground bends only at its own vertices, so the shadow slides along the line of sight to stay in front of it.
const float Lift = 0.02;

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
    outColor = vec4(vColor.rgb, vColor.a * (1.0 - smoothstep(0.1, 1.0, dot(vFromCentre, vFromCentre))));
}
#endif
