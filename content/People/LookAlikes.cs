/*
 * Makes named characters by dressing one of the four tribes' bodies. A row in Rows gives the body,
 * the colours and a function that puts on the gear. Make reads the number from the bundle's name,
 * and Shape looks up the row, has the tribe's class build a complete figure, wraps it in a Gear
 * with that tribe's head measures and lets the row's function add to it. The tribe comes from the
 * row alone, but the sex still comes from the number's hundreds, inside the tribe's class.
 */
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Shapes;
using Velmor.Game.Actors;
using static Velmor.Content.Palette;

namespace Velmor.Content.People;

/// <summary>The people whose looks a member can take: a tribe's body in colours of their own, and what they wear besides.</summary>
sealed class LookAlikes(int number) : Model
{
    // Who shares a face in the lists is kin, and has the same skin and hair. 830 plays the hill folk's motions, so she has their build.
    static readonly Dictionary<int, Row> Rows = new()
    {
        [110] = new(Player.Race.Dovran, new(Honey, Coal, Coal, Brick), gear => gear.Brim(Coal).Feather(Brick).Cape(Brick)),
        [111] = new(Player.Race.Dovran, new(Honey, Snow, Bark, Linen), gear => gear.Beard(Snow).Beret(Moss)),
        [120] = new(Player.Race.Dovran, new(Peach, Fox, Moss, Cream), gear => gear.Brim(Straw).Pack(Fern)),
        [121] = new(Player.Race.Dovran, new(Peach, Chestnut, Teal, Gold), gear => gear.Spectacles(Gold).Beret(Plum)),
        [130] = new(Player.Race.Dovran, new(Umber, Coal, Slate, Coal), gear => gear.Band(Brick).Cape(Coal)),
        [140] = new(Player.Race.Dovran, new(Peach, Straw, Snow, Sky), gear => gear.Helm(Dusk).Cape(Dusk)),
        [150] = new(Player.Race.Dovran, new(Honey, Ash, Brick, Gold), gear => gear.TallHat(Plum).Beard(Ash)),
        [210] = new(Player.Race.Dovran, new(Peach, Fox, Sky, Snow), gear => gear.Wreath(Snow)),
        [211] = new(Player.Race.Dovran, new(Peach, Fox, Marigold, Brick), gear => gear.Ribbon(Brick)),
        [220] = new(Player.Race.Dovran, Villagers.BessasOutfit, gear => gear.TallHat(Snow)),
        [310] = new(Player.Race.Pimsy, new(Moss, Cream, Pine, Straw), gear => gear.Cone(Pine)),
        [311] = new(Player.Race.Pimsy, new(Moss, Cream, Marigold, Sky), gear => gear.Beret(Marigold)),
        [320] = new(Player.Race.Pimsy, new(Chestnut, Cream, Brick, Straw), gear => gear.Band(Straw)),
        [321] = new(Player.Race.Pimsy, new(Chestnut, Cream, Plum, Leaf), gear => gear.Wreath(Plum)),
        [322] = new(Player.Race.Pimsy, new(Chestnut, Cream, Leaf, Spark), gear => gear.Feather(Spark).Band(Leaf)),
        [323] = new(Player.Race.Pimsy, new(Chestnut, Cream, Dusk, Cream), gear => gear.Spectacles(Gold).Cape(Dusk)),
        [324] = new(Player.Race.Pimsy, new(Chestnut, Cream, Slate, Brick), gear => gear.Helm(Brick)),
        [330] = new(Player.Race.Pimsy, new(Honey, Snow, Teal, Brick), gear => gear.Brim(Leather).Feather(Snow)),
        [340] = new(Player.Race.Pimsy, new(Snow, Snow, Sky, Rose), gear => gear.TallHat(Iron)),
        [350] = new(Player.Race.Pimsy, new(Straw, Cream, Leather, Fern), gear => gear.Beret(Bark)),
        [410] = new(Player.Race.Pimsy, new(Peach, Snow, Leaf, Snow), gear => gear.Wreath(Rose)),
        [510] = new(Player.Race.Oska, new(Ash, Slate, Cave, Snow), gear => gear.Cape(Slate).Band(Snow)),
        [511] = new(Player.Race.Oska, new(Ash, Slate, Moss, Straw), gear => gear.Beard(Slate).Wreath(Marigold)),
        [610] = new(Player.Race.Oska, new(Peach, Snow, Mist, Frost), gear => gear.Crown(Frost)),
        [611] = new(Player.Race.Oska, new(Peach, Snow, Brick, Gold), gear => gear.Crown(Gold).Cape(Plum)),
        [710] = new(Player.Race.Varlin, new(Water, Spark, Snow, Brick), gear => gear.Band(Brick).Pack(Sky)),
        [711] = new(Player.Race.Varlin, new(Deep, Frost, Coal, Gold), gear => gear.Cape(Teal).Crown(Iron)),
        [720] = new(Player.Race.Varlin, new(Stone, Teal, Leather, Straw), gear => gear.Brim(Dusk).Beard(Snow)),
        [810] = new(Player.Race.Varlin, new(Water, Snow, Dusk, Frost), gear => gear.Brim(Snow)),
        [820] = new(Player.Race.Dovran, new(Peach, Frost, Mist, Snow), gear => gear.Crown(Crystal)),
        [821] = new(Player.Race.Varlin, new(Crystal, Mist, Snow, Sky), gear => gear.Wreath(Sky)),
        [830] = new(Player.Race.Dovran, new(Umber, Mist, Cave, Spark), gear => gear.Antlers(Spark).Cape(Dusk)),
        [840] = new(Player.Race.Varlin, new(Rose, Ember, Cream, Teal), gear => gear.Antlers(Ember)),
        [850] = new(Player.Race.Dovran, Villagers.InasOutfit, gear => gear.Feather(Snow)),
        [860] = new(Player.Race.Varlin, Villagers.SaelsOutfit, gear => gear.Cone(Straw)),
    };

    /// <summary>
    /// The keys of Rows, one for each character. A new character needs a row and also a Bundle
    /// attribute on Make below, since neither is derived from the other; a bundle without a row
    /// fails in Shape with a missing key.
    /// </summary>
    public static IEnumerable<int> Models => Rows.Keys;

    // Only those have motions of their own whom the game doesn't give their hundred's.
    [Bundle("c110"), Bundle("c111"), Bundle("c120"), Bundle("c121"), Bundle("c130"), Bundle("c140"), Bundle("c150"), Bundle("c210")]
    [Bundle("c211"), Bundle("c220"), Bundle("c310"), Bundle("c311"), Bundle("c320"), Bundle("c321"), Bundle("c322"), Bundle("c323")]
    [Bundle("c324"), Bundle("c330"), Bundle("c340"), Bundle("c350"), Bundle("c410"), Bundle("c510"), Bundle("c511"), Bundle("c610")]
    [Bundle("c611"), Bundle("c710"), Bundle("c711"), Bundle("c720"), Bundle("c810"), Bundle("c820"), Bundle("c821"), Bundle("c830")]
    [Bundle("c840"), Bundle("c850"), Bundle("c860")]
    [Bundle("c110_anim"), Bundle("c120_anim"), Bundle("c130_anim"), Bundle("c210_anim"), Bundle("c510_anim"), Bundle("c610_anim")]
    [Bundle("c720_anim"), Bundle("c820_anim"), Bundle("c830_anim"), Bundle("c850_anim"), Bundle("c860_anim")]
    static void Make(BundleMaker bundle) => new LookAlikes(int.Parse(bundle.Bundle.AsSpan(1, 3))).Pack(bundle);

    /// <summary>
    /// The body arrives with bones, clips and face already set, and the gear only adds clay to it.
    /// Nothing worn here can therefore have a swinging bone of its own; that would have to be added
    /// before the body's class makes its clips.
    /// </summary>
    public override Figure Shape()
    {
        // Take 820: the row says Dovran, though plain 800 to 804 are Varlin, and the even hundred
        // makes her a woman, so she gets the braid and the longer coat. Her outfit is passed
        // along, so the last digit never picks one from the tribe's own lists.
        var (body, outfit, wear) = Rows[number];
        // The three measures belong to the shape of each tribe's head and hair and must be tuned
        // again when that changes. They are largest for Dovran, whose thick cap of hair would
        // otherwise poke through a hat. The last arm takes Varlin and also any race not named
        // above it, so a new race needs an arm of its own.
        return wear(body switch
        {
            Player.Race.Dovran => new Gear(new Dovran(number, outfit).Shape(), crown: 2.5f, girth: 3.3f, front: 2.85f),
            Player.Race.Pimsy => new Gear(new Pimsy(number, outfit).Shape(), crown: 1.9f, girth: 2.3f, front: 2.7f),
            Player.Race.Oska => new Gear(new Oska(number, outfit).Shape(), crown: 1.8f, girth: 2.5f, front: 2.35f),
            _ => new Gear(new Varlin(number, outfit).Shape(), crown: 1.7f, girth: 2.3f, front: 2.9f),
        }).Figure;
    }

    /// <summary>
    /// Wear gets the Gear around the finished body and must return one around the same figure,
    /// since Shape reads Figure from the result. The methods of Gear return themselves, so a plain
    /// chain of calls does this.
    /// </summary>
    sealed record Row(Player.Race Body, Outfit Outfit, Func<Gear, Gear> Wear);
}
