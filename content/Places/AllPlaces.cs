/*
 * Binds the bundle names of places and minimaps to the two methods that pack them. Both kinds read
 * a layout from the maps folder, so a new name needs a layout file to go with it.
 */
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Places;

namespace Velmor.Content.Places;

/// <summary>The places of the game: stage and map number, each drawn in the layout file of its name.</summary>
static class AllPlaces
{
    /// <summary>
    /// The bundle's name is also the file's name: stg001map001 reads maps/stg001map001.layout.
    /// </summary>
    [Bundle("stg001map001")]
    [Bundle("stg008map000")]
    [Bundle("stg010map000")]
    [Bundle("stg011map000")]
    [Bundle("stg012map000")]
    [Bundle("stg015map000"), Bundle("stg015map001")]
    [Bundle("stg017map000")]
    [Bundle("stg023map000"), Bundle("stg023map001")]
    [Bundle("stg024map000"), Bundle("stg024map001")]
    [Bundle("stg031map000"), Bundle("stg031map001")]
    [Bundle("stg032map000")]
    [Bundle("stg033map000")]
    [Bundle("stg034map000"), Bundle("stg034map002")]
    [Bundle("stg036map000"), Bundle("stg036map001")]
    [Bundle("stg999map000")]
    static void Pack(BundleMaker bundle) => PlaceScene.Pack(bundle, $"maps/{bundle.Bundle}.layout");

    /// <summary>
    /// MinimapPicture cuts the folder and the minimap_ prefix from these names to find the layout,
    /// so both must stay as they are. The places stg033map000 and stg999map000 are not in this
    /// list.
    /// </summary>
    [Bundle("ui/minimap_stg001map001"), Bundle("ui/minimap_stg008map000"), Bundle("ui/minimap_stg010map000")]
    [Bundle("ui/minimap_stg011map000"), Bundle("ui/minimap_stg012map000"), Bundle("ui/minimap_stg015map000")]
    [Bundle("ui/minimap_stg017map000"), Bundle("ui/minimap_stg023map000"), Bundle("ui/minimap_stg023map001")]
    [Bundle("ui/minimap_stg024map000"), Bundle("ui/minimap_stg024map001"), Bundle("ui/minimap_stg031map000")]
    [Bundle("ui/minimap_stg032map000"), Bundle("ui/minimap_stg034map000"), Bundle("ui/minimap_stg034map002")]
    [Bundle("ui/minimap_stg036map000"), Bundle("ui/minimap_stg036map001"), Bundle("ui/minimap_stg015map001")]
    [Bundle("ui/minimap_stg031map001")]
    static void PackMinimap(BundleMaker bundle) => MinimapPicture.Pack(bundle);
}
