using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content;

/// <summary>The shaders of the places where the journey begins and ends, which are made ready behind the loading picture.</summary>
static class StoryShaders
{
    static readonly string[] Village = ["Map/Object", "qarn/map/semi_trans/MapSemiTransShader", "Effect/CloudShadow", "Filter/Finish"];

    [Bundle("resources")]
    static void Pack(BundleMaker bundle)
    {
        bundle.Add("OpeningShaders", new ShaderList(Village));
        bundle.Add("EndingShaders", new ShaderList([.. Village, "Map/Shallow", "UI/Filter"]));
    }
}
