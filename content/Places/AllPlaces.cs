using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;

namespace Velmor.Content.Places;

/// <summary>The places of the game. Each is drawn in the layout file of its name.</summary>
static class AllPlaces
{
    [Bundle("stg001map001")]
    [Bundle("stg023map000"), Bundle("stg023map001")]
    [Bundle("stg024map000"), Bundle("stg024map001")]
    [Bundle("stg033map000")]
    static void Pack(BundleMaker bundle) => PlaceScene.Pack(bundle, $"maps/{bundle.Bundle}.layout");
}
