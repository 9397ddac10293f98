using System.Globalization;
using System.Numerics;
using System.Text;

namespace Velmor.Engine;

/// <summary>
/// Reads shader files. A file names the shader, its queue, inputs and keywords, then its passes; a pass has lines of state,
/// the vertex program below a line "vertex", and the fragment program below a line "fragment":
/// <code>
/// shader "Unlit/Texture"
/// queue 3000
/// texture _MainTex white
/// vector _Color 1 1 1 1
/// float _Fade 1
/// keyword GREY
///
/// pass "draw"
/// blend SourceAlpha OneMinusSourceAlpha
/// cull [_Cull]
/// vertex
/// #include "surface-vertex.glsl"
/// fragment
/// out vec4 color;
/// void main() { ... }
/// </code>
/// Inputs that several shaders share can stand in a file of their own, which "#include" names too.
/// Both programs begin with "view.glsl" and the declarations of the inputs; keywords that are switched on are defined.
/// </summary>
/// <param name="file">The file's name, for errors.</param>
/// <param name="include">Gives the text of an included file, or null.</param>
sealed class ShaderFile(string file, Func<string, string?> include)
{
    readonly List<ShaderInput> inputs = [];
    readonly List<string> keywords = [];
    readonly List<ShaderPass> passes = [];
    string name = "";
    int queue = 2000;

    string pass = "";
    RenderState state = new();
    StringBuilder? vertex;
    StringBuilder? fragment;
    StringBuilder? program;

    /// <exception cref="InvalidDataException">A line can't be understood; the message names file and line.</exception>
    internal static Shader Read(string file, string text, Func<string, string?> include) => new ShaderFile(file, include).Read(text);

    Shader Read(string text)
    {
        var number = 0;
        foreach (var line in text.Split('\n'))
        {
            number++;
            try
            {
                ReadLine(line.TrimEnd('\r'), number);
            }
            catch (Exception e) when (e is FormatException or ArgumentException or IndexOutOfRangeException)
            {
                throw new InvalidDataException($"{file}, line {number}: '{line.Trim()}' isn't understood ({e.Message})");
            }
        }
        EndPass();
        if (name.Length == 0 || passes.Count == 0) throw new InvalidDataException($"{file} describes no shader");
        return new Shader { Name = name, Queue = queue, Inputs = [.. inputs], Keywords = [.. keywords], Passes = [.. passes] };
    }

    void ReadLine(string line, int number)
    {
        if (line.StartsWith("pass ", StringComparison.Ordinal))
        {
            EndPass();
            pass = Quoted(line);
            return;
        }
        switch (line)
        {
            case "vertex":
                program = vertex = Begin(number);
                return;
            case "fragment":
                program = fragment = Begin(number);
                return;
        }
        if (program is null) ReadStatement(line);
        else AddCode(program, line, number);
    }

    void ReadStatement(string line)
    {
        var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (words.Length == 0 || words[0].StartsWith("//", StringComparison.Ordinal)) return;
        switch (words[0])
        {
            case "#include":
                foreach (var included in Find(Quoted(line)).Split('\n')) ReadStatement(included);
                break;
            case "shader":
                name = Quoted(line);
                break;
            case "queue":
                queue = int.Parse(words[1], CultureInfo.InvariantCulture);
                break;
            case "keyword":
                keywords.Add(words[1]);
                break;
            case "float":
                AddInput(words[1], ShaderInputKind.Float, new Vector4(Number(words[2]), 0, 0, 0));
                break;
            case "vector":
                var value = new Vector4(Number(words[2]), Number(words[3]), Number(words[4]), Number(words[5]));
                AddInput(words[1], ShaderInputKind.Vector, value);
                break;
            case "matrix":
                AddInput(words[1], ShaderInputKind.Matrix, default);
                break;
            case "texture":
                AddInput(words[1], ShaderInputKind.Texture, default, Enum.Parse<PlainTexture>(words[2], ignoreCase: true));
                break;
            default:
                state = ReadState(words);
                break;
        }
    }

    RenderState ReadState(string[] words) => words[0] switch
    {
        "blend" => state with { BlendSource = Value<BlendFactor>(words[1]), BlendTarget = Value<BlendFactor>(words[2]) },
        "blendoperation" => state with { BlendOperation = Value<BlendOperation>(words[1]) },
        "cull" => state with { Cull = Value<CullSide>(words[1]) },
        "depthtest" => state with { DepthTest = Value<Comparison>(words[1]) },
        "depthwrite" => state with { DepthWrite = Value<Switch>(words[1]) },
        "depthoffset" => state with { DepthSlopeOffset = Value<Switch>(words[1]), DepthStepOffset = Value<Switch>(words[2]) },
        "colorwrite" => state with { ColorWrite = Value<Switch>(words[1]) },
        "stencil" => state with
        {
            StencilReference = Value<Switch>(words[1]),
            StencilTest = Value<Comparison>(words[2]),
            StencilOperation = Value<StencilOperation>(words[3]),
        },
        _ => throw new FormatException("unknown word"),
    };

    void AddInput(string input, ShaderInputKind kind, Vector4 value, PlainTexture texture = default)
    {
        // A shader may have another default than the file it includes.
        inputs.RemoveAll(i => i.Name == input);
        inputs.Add(new ShaderInput(ShaderProperty.Id(input), input, kind, value, texture));
    }

    void AddCode(StringBuilder code, string line, int number)
    {
        if (!line.StartsWith("#include ", StringComparison.Ordinal))
        {
            code.Append(line).Append('\n');
            return;
        }
        Include(code, Quoted(line));
        code.Append(CultureInfo.InvariantCulture, $"#line {number + 1} 0\n");
    }

    void Include(StringBuilder code, string name)
    {
        // The second number tells the compiler's messages about included lines from those of the shader's own file.
        code.Append("#line 1 1\n");
        foreach (var line in Find(name).Split('\n'))
        {
            if (line.StartsWith("#include ", StringComparison.Ordinal)) Include(code, Quoted(line));
            else code.Append(line).Append('\n');
        }
    }

    void EndPass()
    {
        if (pass.Length == 0) return;
        if (vertex is null || fragment is null)
            throw new InvalidDataException($"{file}: pass \"{pass}\" lacks a vertex or fragment program");
        var (vertexText, fragmentText) = (vertex.ToString(), fragment.ToString());
        passes.Add(new ShaderPass
        {
            Name = pass,
            ShaderName = name,
            State = state,
            Vertex = vertexText,
            Fragment = fragmentText,
            IsLit = fragmentText.Contains("_Lights", StringComparison.Ordinal),
            Inputs = [.. inputs],
            // Others would only make the same program once more.
            Keywords = [.. keywords.Where(k => (vertexText + fragmentText).Contains(k, StringComparison.Ordinal))],
        });
        state = new RenderState();
        vertex = null;
        fragment = null;
        program = null;
    }

    string Find(string name) => include(name) ?? throw new FormatException($"there is no file {name}");

    StringBuilder Begin(int number)
    {
        var code = new StringBuilder();
        Include(code, "view.glsl");
        foreach (var input in inputs) code.Append(CultureInfo.InvariantCulture, $"uniform {TypeOf(input.Kind)} {input.Name};\n");
        return code.Append(CultureInfo.InvariantCulture, $"#line {number + 1} 0\n");
    }

    static string TypeOf(ShaderInputKind kind) => kind switch
    {
        ShaderInputKind.Float => "float",
        ShaderInputKind.Vector => "vec4",
        ShaderInputKind.Matrix => "mat4",
        _ => "sampler2D",
    };

    static string Quoted(string line) => line.Split('"')[1];

    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);

    /// <summary>A name or number of the state, or "[_Property]".</summary>
    static StateValue Value<T>(string word) where T : struct, Enum =>
        word.StartsWith('[')
            ? new StateValue(0, ShaderProperty.Id(word.Trim('[', ']')))
            : new StateValue(Convert.ToInt32(Enum.Parse<T>(word), CultureInfo.InvariantCulture));

    enum Switch
    {
        Off = 0,
        On = 1,
        All = 15,
    }
}
