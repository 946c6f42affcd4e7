#version 330 core

// Own colours at 0, grey at 1.

in vec4 tint;
in vec2 uv;

uniform sampler2D picture;
uniform float _DesatAmount;

out vec4 result;

void main()
{
    vec4 color = texture(picture, uv) * tint;
    result = vec4(mix(color.rgb, vec3(dot(color.rgb, vec3(0.299, 0.587, 0.114))), _DesatAmount), color.a);
}
