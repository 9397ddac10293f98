using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Velmor.Engine;

/// <summary>
/// A shader pass with a choice of keywords, ready to draw. It remembers the values that it holds, so that a material that is
/// used again and again costs little.
/// </summary>
sealed unsafe class GlProgram
{
    const uint ViewBlock = 0;

    readonly GL gl;
    readonly uint name;
    readonly List<Value> values = [];
    readonly List<Sampler> samplers = [];
    readonly int placement;
    readonly int pose;
    readonly int lights;
    readonly int clip;
    readonly int isMask;
    readonly ShaderPass pass;
    int rests;
    (PropertyBlock? Own, int OwnVersion, PropertyBlock? Material, int MaterialVersion, PropertyBlock Globals, int GlobalsVersion) held;

    /// <exception cref="InvalidDataException">The programs don't compile; the message is the compiler's.</exception>
    internal GlProgram(GL gl, ShaderPass pass, IEnumerable<string> keywords)
    {
        this.gl = gl;
        this.pass = pass;
        var defines = "#version 330 core\n" + string.Concat(keywords.Select(static k => $"#define {k}\n"));
        name = gl.CreateProgram();
        var vertex = Compile(ShaderType.VertexShader, defines + pass.Vertex);
        var fragment = Compile(ShaderType.FragmentShader, defines + pass.Fragment);
        gl.AttachShader(name, vertex);
        gl.AttachShader(name, fragment);
        gl.LinkProgram(name);
        Drop(vertex);
        Drop(fragment);
        if (gl.GetProgram(name, ProgramPropertyARB.LinkStatus) == 0) throw new InvalidDataException(gl.GetProgramInfoLog(name));

        if (gl.GetUniformBlockIndex(name, "View") is not uint.MaxValue and var block) gl.UniformBlockBinding(name, block, ViewBlock);
        placement = gl.GetUniformLocation(name, "_Placement");
        pose = gl.GetUniformLocation(name, "_Pose");
        lights = gl.GetUniformLocation(name, "_Lights");
        clip = gl.GetUniformLocation(name, "_Clip");
        isMask = gl.GetUniformLocation(name, "_IsMask");
        gl.UseProgram(name);
        FindInputs();
    }

    /// <summary>Lets go of what was drawn last, or a program that is needed no more would keep that alive.</summary>
    internal void Forget()
    {
        held = default;
        foreach (var sampler in samplers) sampler.Found = null;
    }

    /// <summary>Never idle, even if nothing is drawn with it for long.</summary>
    internal bool IsKept { get; set; }

    internal void Use()
    {
        rests = 0;
        gl.UseProgram(name);
    }

    /// <summary>Counts how often this was called since the program was used.</summary>
    internal int Rest() => IsKept ? 0 : rests++;

    internal void Delete() => gl.DeleteProgram(name);

    internal void SetObject(in MeshDraw draw, ReadOnlySpan<LightConstants> reaching)
    {
        SetPlacement(draw.Placement);
        if (pose >= 0) gl.Uniform1(pose, draw.Pose);
        if (lights >= 0) gl.Uniform4(lights, MemoryMarshal.Cast<LightConstants, float>(reaching));
    }

    internal void SetCanvas(in CanvasDraw draw)
    {
        SetPlacement(draw.Placement);
        if (isMask >= 0) gl.Uniform1(isMask, draw.Batch.Mask == CanvasMask.None ? 0f : 1f);
        if (clip < 0) return;
        var area = draw.Batch.Clip ?? new Rect(-1e6f, -1e6f, 2e6f, 2e6f);
        gl.Uniform4(clip, area.X, area.Y, area.X + area.Width, area.Y + area.Height);
    }

    /// <summary>Gives every input its value: the object's own, the material's, the one for all, or the shader's.</summary>
    internal void SetInputs(in Inputs inputs, Texture? mainTexture, GlTextures textures)
    {
        var now = (inputs.Own, inputs.Own?.Version ?? 0, inputs.Material, inputs.Material?.Version
            ?? 0, inputs.Globals, inputs.Globals.Version);
        if (held != now)
        {
            held = now;
            foreach (var value in values) Set(value, inputs);
            foreach (var sampler in samplers) sampler.Found = inputs.FindTexture(sampler.Property);
        }
        foreach (var sampler in samplers)
        {
            var texture = sampler.Property == ShaderProperty.MainTexture && mainTexture is not null ? mainTexture : sampler.Found.OrNull();
            textures.Bind(sampler.Unit, texture, sampler.Plain, sampler.IsShadow);
        }
    }

    /// <summary>An attached shader would keep its source and all that the compiler has made of it.</summary>
    void Drop(uint shader)
    {
        gl.DetachShader(name, shader);
        gl.DeleteShader(shader);
    }

    void SetPlacement(in Matrix4x4 matrix)
    {
        fixed (Matrix4x4* m = &matrix) gl.UniformMatrix4(placement, 1, false, (float*)m);
    }

    void Set(Value value, in Inputs inputs)
    {
        if (value.Type == UniformType.FloatMat4)
        {
            var matrix = inputs.FindMatrix(value.Property);
            gl.UniformMatrix4(value.Location, 1, false, (float*)&matrix);
            return;
        }
        var v = inputs.FindVector(value.Property, value.Default);
        if (value.Last == v) return;
        value.Last = v;
        switch (value.Type)
        {
            case UniformType.Float: gl.Uniform1(value.Location, v.X); break;
            case UniformType.Int: gl.Uniform1(value.Location, (int)v.X); break;
            case UniformType.FloatVec2: gl.Uniform2(value.Location, v.X, v.Y); break;
            case UniformType.FloatVec3: gl.Uniform3(value.Location, v.X, v.Y, v.Z); break;
            default: gl.Uniform4(value.Location, v); break;
        }
    }

    void FindInputs()
    {
        var count = gl.GetProgram(name, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            var uniform = gl.GetActiveUniform(name, i, out _, out UniformType type);
            var location = gl.GetUniformLocation(name, uniform);
            if (location < 0 || location == placement || location == pose || location == lights || location == clip
                || location == isMask)
                continue;
            if (type is UniformType.SamplerBuffer) gl.Uniform1(location, GlTextures.PoseUnit);
            else if (type is UniformType.Sampler2D or UniformType.Sampler2DShadow) AddSampler(uniform, location, type);
            else AddValue(uniform, location, type);
        }
    }

    void AddSampler(string uniform, int location, UniformType type)
    {
        var sampler = new Sampler
        {
            Property = ShaderProperty.Id(uniform),
            Unit = samplers.Count,
            IsShadow = type == UniformType.Sampler2DShadow,
            Plain = pass.Inputs.FirstOrDefault(i => i.Name == uniform)?.DefaultTexture ?? PlainTexture.White,
        };
        gl.Uniform1(location, sampler.Unit);
        samplers.Add(sampler);
    }

    void AddValue(string uniform, int location, UniformType type) => values.Add(new Value
    {
        Property = ShaderProperty.Id(uniform),
        Location = location,
        Type = type,
        Default = pass.Inputs.FirstOrDefault(i => i.Name == uniform)?.Default ?? default,
    });

    uint Compile(ShaderType type, string source)
    {
        var shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0) throw new InvalidDataException(gl.GetShaderInfoLog(shader));
        return shader;
    }

    /// <summary>Where the values of one draw come from.</summary>
    internal readonly ref struct Inputs
    {
        internal PropertyBlock? Own { get; init; }

        internal PropertyBlock? Material { get; init; }

        internal required PropertyBlock Globals { get; init; }

        internal Vector4 FindVector(int property, Vector4 otherwise) =>
            Own is not null && Own.TryGet(property, out Vector4 value) || Material is not null && Material.TryGet(property, out value)
            || Globals.TryGet(property, out value) ? value : otherwise;

        internal Matrix4x4 FindMatrix(int property) =>
            Own is not null && Own.TryGet(property, out Matrix4x4 value) || Material is not null && Material.TryGet(property, out value)
            || Globals.TryGet(property, out value) ? value : Matrix4x4.Identity;

        internal Texture? FindTexture(int property) =>
            Own is not null && Own.TryGet(property, out Texture? value) || Material is not null && Material.TryGet(property, out value)
            || Globals.TryGet(property, out value) ? value : null;
    }

    sealed class Value
    {
        internal int Property { get; init; }

        internal int Location { get; init; }

        internal UniformType Type { get; init; }

        internal Vector4 Default { get; init; }

        internal Vector4 Last { get; set; }
    }

    sealed class Sampler
    {
        internal int Property { get; init; }

        internal int Unit { get; init; }

        internal bool IsShadow { get; init; }

        internal PlainTexture Plain { get; init; }

        internal Texture? Found { get; set; }
    }
}
