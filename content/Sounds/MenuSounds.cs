/*
 * Draws the answer to each thing a player does in a menu and pairs it with a role. EffectFiles
 * calls Draw with a fresh sketch for every value of SE, and records what comes back. A case adds
 * its layers to that one sketch, often a knock or rustle under a short run of notes. Leaf gives
 * the paper sounds a common rustle, and coins come from WorldSounds. Tick is for what sounds often
 * and lies 3 dB below Menu; the bonus counter goes down further, to -34.
 */
using Velmor.ContentBuilder.Sounds;
using Velmor.Game.Ui;
using static Velmor.Content.Sounds.Bodies;
using static Velmor.Content.Sounds.Mix;

namespace Velmor.Content.Sounds;

/// <summary>What screens answer with: wood, paper and small bells, on the five notes D E F# A B. Yes rises and no falls.</summary>
static class MenuSounds
{
    /// <summary>
    /// Every value of SE needs a case here, or the build stops with the exception at the end. Notes
    /// are key numbers, twelve to the octave: CANCEL falls from 69 to 62, from A to D. Layers are
    /// timed against each other by hand, so a change to one start or spacing may need another: in
    /// NEW_GAME seven notes at 0.06 seconds fill 0.42, just when the chimes come in. In DIARY_OPEN
    /// the leaf turns from 0.15 to 0.5, and the cover knocks at 0.48. PILE_FAIL steps outside the
    /// five notes with 65, which makes it sound wrong.
    /// </summary>
    public static (Role, Sketch) Draw(SE sound, Sketch s) => sound switch
    {
        SE.CURSOR => (Tick, s.Notes(0, 0, 0.14f, Bar, [81]).Hiss(0, 0.01f, 2500, 2000, 0.2f)),
        // It counts at the shops too, many times a second.
        SE.DECISION => (Tick, s.Notes(0, 0.055f, 0.4f, Bar, [74, 81]).Notes(0.055f, 0, 0.5f, Chime, [86], 0.25f)),
        SE.CANCEL => (Menu, s.Notes(0, 0.06f, 0.25f, Bar, [69, 62])),
        SE.BEEP => (Menu, s.Ring(0, 0.13f, 185, Plank).Ring(0.1f, 0.18f, 175, Plank)),
        SE.WIN_OPEN => (Tick, s.Hiss(0, 0.16f, 900, 2600, 0.4f, 0.4f).Notes(0.08f, 0, 0.3f, Gut, [74])),
        SE.WIN_CLOSE => (Tick, s.Hiss(0, 0.14f, 2400, 800, 0.4f, 0.3f).Notes(0.07f, 0, 0.2f, Gut, [62])),
        SE.GHG_LINK => (Menu, s.Notes(0, 0.09f, 0.7f, Chime, [78, 83])),
        SE.GHG_CORE => (Menu, s.Notes(0, 0.07f, 0.9f, Chime, [74, 81, 88])),
        SE.NEW_GAME => (Menu, s.Notes(0, 0.06f, 1.8f, Gut, [50, 57, 62, 66, 69, 74, 78]).Notes(0.42f, 0.12f, 2, Chime, [81, 86], 0.5f)),
        SE.PAGE => (Tick, s.Ring(0, 0.07f, 640, Plank).Ring(0.04f, 0.09f, 860, Plank, 0.7f)),
        SE.MENU_OPEN => (Menu, Leaf(s, 0, 0.2f).Notes(0.02f, 0.04f, 0.6f, Gut, [62, 69, 74, 78])),
        SE.MENU_CLOSE => (Menu, Leaf(s, 0, 0.15f).Notes(0, 0.04f, 0.4f, Gut, [74, 69, 62])),
        SE.WM_DECISION => (Menu, s.Ring(0, 0.3f, 147, Skin).Notes(0, 0.05f, 0.9f, Gut, [62, 69, 74])),
        SE.MENU_NEXT => (Menu, s.Notes(0, 0.05f, 0.4f, Gut, [69, 76])),
        SE.MENU_BACK => (Menu, s.Notes(0, 0.05f, 0.35f, Gut, [71, 64])),
        SE.CHARA_DECISION => (Menu, s.Notes(0, 0.07f, 0.7f, Bar, [69, 74, 78]).Notes(0.21f, 0, 1.2f, Chime, [86], 0.6f)),
        SE.CHARA_CANCEL => (Menu, s.Notes(0, 0.07f, 0.4f, Bar, [74, 69, 66])),
        SE.WM_MENU_OPEN => (Menu, s.Hiss(0, 0.45f, 500, 2200, 0.2f, 0.5f).Notes(0, 0.05f, 1, Gut, [57, 62, 64, 69, 74, 76])),
        SE.CHG_MOVE => (Tick, s.Hiss(0, 0.2f, 700, 1800, 0.6f, 0.45f).Ring(0.15f, 0.08f, 520, Plank)),
        SE.MAIN_CURSOR => (Tick, s.Hiss(0, 0.16f, 600, 1400, 0.25f, 0.4f).Notes(0, 0, 0.35f, Bar, [74])),
        SE.SAVE_FINISH => (Menu, s.Ring(0, 0.12f, 210, Plank).Notes(0.1f, 0.11f, 1.3f, Chime, [81, 78, 86], 0.6f)),
        SE.LOAD_FINISH => (Menu, Leaf(s, 0, 0.2f).Notes(0.1f, 0.11f, 1.3f, Chime, [74, 78, 81], 0.6f)),
        SE.CHANGE_ATTR_CRYSTAL => (Menu, s.Notes(0, 0.05f, 1.4f, Glass, [81, 83, 88, 90, 93]).Hiss(0, 0.8f, 2000, 7000, 0.15f, 0.4f, 5)),
        SE.BONUS_OPEN => (Menu, s.Ring(0, 0.5f, 98, Skin).Notes(0, 0.045f, 1.2f, Gut, [62, 66, 69, 74, 78, 81])),
        SE.BOLL_FALL => (Menu, s.Slide(0, 0.14f, 420, 980, 0.7f).Notes(0.05f, 0, 0.7f, Glass, [86], 0.4f)),
        SE.DRAW_CHARA => (Menu, s.Hiss(0, 0.16f, 800, 2400, 0.4f, 0.5f).Ring(0.12f, 0.25f, 220, Skin)),
        SE.DRAW_BONUS => (Menu, Leaf(s, 0, 0.14f).Notes(0.08f, 0, 0.5f, Bar, [78])),
        SE.BONUS_COUNT_UP => (Tick with { Decibels = -34 }, s.Notes(0, 0, 0.05f, Bar, [86])),
        SE.BONUS_RANKING => (Menu, s.Ring(0, 0.4f, 110, Skin).Notes(0, 0.09f, 1.3f, Chime, [74, 81, 86], 0.7f)),
        SE.BONUS_SELECT_OPEN => (Menu, s.Notes(0, 0.04f, 1, Gut, [69, 71, 74, 76, 78, 81, 83, 86])),
        SE.AF_ANIM => (Menu, s.Notes(0, 0.06f, 1.1f, Chime, [86, 93, 90, 95, 98]).Hiss(0, 0.7f, 5000, 8000, 0.1f, 0.3f, 3)),
        SE.BONUS_CURSOR => (Tick, s.Notes(0, 0, 0.25f, Glass, [86])),
        SE.BONUS_DECISION => (Menu, s.Notes(0, 0.02f, 1, Gut, [62, 69, 78]).Notes(0.05f, 0.08f, 1.3f, Chime, [86, 90, 93], 0.6f)),
        SE.SHOP_KANE => (Menu, WorldSounds.Coins(s, 7).Ring(0.3f, 0.1f, 260, Plank)),
        SE.SOUBI_SURU =>
            (Menu, s.Hiss(0, 0.14f, 700, 1500, 0.5f, 0.4f).Ring(0.1f, 0.12f, 980, Iron, 0.5f).Ring(0.17f, 0.3f, 1320, Iron, 0.6f)),
        SE.SMITH_MAKE => (Menu, s.Notes(0, 0.3f, 0.8f, Iron, [83, 83, 86]).Hiss(0.85f, 0.7f, 6000, 3500, 0.4f, 0.1f)),
        SE.PILE_FAIL => (Menu, s.Hiss(0, 0.35f, 2500, 400, 0.5f).Notes(0, 0.09f, 0.3f, Bar, [66, 65, 59])),
        SE.SINGLE_PAGE => (Tick, Leaf(s, 0, 0.16f).Ring(0.12f, 0.05f, 700, Plank, 0.4f)),
        SE.DIARY_OPEN => (Menu, Leaf(s.Creak(0, 0.25f, 50, 90, 520, 0.5f), 0.15f, 0.35f).Ring(0.48f, 0.12f, 130, Plank)),
        SE.DIARY_TURN => (Tick, Leaf(s, 0, 0.4f)),
        SE.DIARY_CLOSE => (Menu, Leaf(s, 0, 0.16f).Ring(0.14f, 0.16f, 115, Plank, 1.5f).Hiss(0.14f, 0.08f, 700, 300)),
        _ => throw new InvalidOperationException($"nothing is drawn for {sound}"),
    };

    /// <summary>A sheet of paper is turned.</summary>
    public static Sketch Leaf(Sketch s, float at, float seconds) => s
        .Hiss(at, seconds, 1400, 3800, 0.3f, 0.45f)
        .Scatter(at, seconds, 7, (time, _) => s.Hiss(time, 0.018f, s.Between(2500, 5500), 3000, s.Between(0.1f, 0.35f)));
}
