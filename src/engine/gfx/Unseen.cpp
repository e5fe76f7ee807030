/*
 * Points epoxy's OpenGL function pointers at stubs that do nothing, and later puts them back.
 * Begin notes each pointer it replaces in one list, which End uses for the way back and Now reads
 * as the sign that the mode is on.
 */
#include "engine/gfx/Unseen.h"
#include <algorithm>
#include <epoxy/gl.h>
#include <utility>
#include <vector>

static std::vector<std::pair<void**, void*>> calls; // as they were

template <class Result, class... Parameters> static void silence(Result (*&call)(Parameters...)) {
    // Must come before the next line, which overwrites the value that End needs.
    calls.emplace_back(reinterpret_cast<void**>(&call), reinterpret_cast<void*>(call));
    call = [](Parameters...) { return Result(); };
}
template <class... Calls> static void silenceAll(Calls&... all) { (silence(all), ...); }

static void nameAll(GLsizei count, GLuint* names) { std::fill_n(names, count, 1); } // 0 would mean that there is none

void Unseen::Begin() {
    // All of OpenGL that the game calls. What is missing here ends an unseen game at once.
    silenceAll(glActiveTexture, glAttachShader, glBindBuffer, glBindFramebuffer, glBindTexture, glBindVertexArray, glBlendColor,
               glBlendFunc, glBufferData, glBufferSubData, glClear, glClearColor, glCompileShader, glCreateProgram,
               glCreateShader, glDeleteBuffers, glDeleteFramebuffers, glDeleteProgram, glDeleteShader, glDeleteTextures,
               glDeleteVertexArrays, glDisable, glDrawArrays, glDrawElements, glEnable, glEnableVertexAttribArray, glFinish,
               glFramebufferTexture2D, glGenBuffers, glGenFramebuffers, glGenTextures, glGenVertexArrays, glGetShaderInfoLog,
               glGetShaderiv, glGetString, glGetUniformLocation, glLinkProgram, glPixelStorei, glReadPixels,
               glReleaseShaderCompiler, glScissor, glShaderSource, glTexImage2D, glTexParameteri, glTexStorage2D, glTexSubImage2D,
               glUniform1iv, glUniform2f, glUseProgram, glVertexAttribIPointer, glVertexAttribPointer, glViewport);
    // These follow silenceAll because it has to note the real functions first; set earlier,
    // nameAll would be restored as the original.
    glGenTextures = glGenFramebuffers = nameAll;
    // The plain stub would leave the caller's variable unwritten; 1 reads as success.
    glGetShaderiv = [](GLuint, GLenum, GLint* fine) { *fine = 1; };
    // An empty string, since the plain stub would return null.
    glGetString = [](GLenum) { return reinterpret_cast<const GLubyte*>(""); };
}

void Unseen::End() {
    // The exchange empties the list, so Now() turns false and a second End changes nothing.
    for (auto [call, before] : std::exchange(calls, {})) *call = before;
}

bool Unseen::Now() { return !calls.empty(); }
