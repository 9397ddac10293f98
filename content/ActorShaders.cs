using Velmor.ContentBuilder;
using Velmor.Engine;

namespace Velmor.Content;

/// <summary>The shaders of people and creatures, which are made ready when the game starts.</summary>
static class ActorShaders
{
    [Bundle("shared_actor_0")]
    static void Pack(BundleMaker bundle) => bundle.Add("actors", new ShaderList(
    [
        "qarn/Character/CharacterBaseShader_Phong",
        "qarn/Character/CharacterBaseShader_Phong_Translucent",
        "qarn/Character/CharacterBaseShader_Phong_SemiTranslucent",
        "qarn/Character/CharacterBaseShader_Phong_Stone",
    ]));
}
