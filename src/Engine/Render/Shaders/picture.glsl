// A whole picture, drawn through a material.
uniform sampler2D Picture;
uniform float _TransitionProgress;
in vec2 at;
out vec4 picture;
