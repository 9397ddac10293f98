namespace Velmor.Engine.Tests;

public class ShaderFileTests
{
    const string Programs = "vertex\nvoid main() { }\nfragment\nvoid main() { }";

    [Fact]
    public void State_is_fixed_or_comes_from_properties()
    {
        var shaders = new ShaderLibrary(new Log());
        shaders.Add(
            "test", $"shader \"Test\"\nqueue 2450\nfloat _Fade 0.5\n\npass \"one\"\nblend SourceAlpha [_To]\ncull None\n{Programs}\npass "
                + $"\"two\"\n{Programs}");
        var shader = shaders.Find("Test")!;
        Assert.Equal(2450, shader.Queue);
        Assert.Equal(0.5f, shader.Input(ShaderProperty.Id("_Fade"))!.Default.X);
        Assert.Equal(new StateValue((int)BlendFactor.SourceAlpha), shader.Passes[0].State.BlendSource);
        Assert.Equal(new StateValue(0, ShaderProperty.Id("_To")), shader.Passes[0].State.BlendTarget);
        Assert.Equal(new StateValue((int)CullSide.None), shader.Passes[0].State.Cull);
        Assert.Equal(new StateValue((int)CullSide.Back), shader.Passes[1].State.Cull);
    }

    [Theory]
    [InlineData("shader \"A\"\nfloat _B lots", "bad.shader, line 2")]
    [InlineData("shader \"A\"\npass \"one\"\nblend Half One", "bad.shader, line 3")]
    [InlineData("shader \"A\"\npass \"one\"\nvertex\n#include \"nothing.glsl\"", "nothing.glsl")]
    [InlineData("shader \"A\"\npass \"one\"\nvertex\nvoid main() { }", "lacks a vertex or fragment program")]
    [InlineData("", "describes no shader")]
    public void A_broken_file_is_named(string text, string message)
    {
        var error = Assert.Throws<InvalidDataException>(() => new ShaderLibrary(new Log()).Add("bad.shader", text));
        Assert.Contains("bad.shader", error.Message);
        Assert.Contains(message, error.Message);
    }
}
