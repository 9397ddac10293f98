using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;

namespace Velmor.Content.Places;

/// <summary>The places of the game. Each is drawn in the layout file of its name.</summary>
static class AllPlaces
{
    [Bundle("stg001map001")]
    static void Pack(BundleMaker bundle) => PlaceScene.Pack(bundle, $"maps/{bundle.Bundle}.layout");
}
