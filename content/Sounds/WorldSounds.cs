using Velmor.Boundary.Core;
using Velmor.ContentBuilder.Sounds;
using static Velmor.Content.Sounds.Bodies;
using static Velmor.Content.Sounds.Mix;

namespace Velmor.Content.Sounds;

/// <summary>Blows, spells, and what is done with things.</summary>
static class WorldSounds
{
    public static (Role, Sketch) Draw(CoreSound sound, Sketch s) => sound switch
    {
        CoreSound.Swing => (Blow with { Decibels = -28 }, s.Hiss(0, 0.2f, 2200, 500, 1, 0.3f, 2.2f)),
        CoreSound.Hit => (HitOnMonster, Thud(s, 0, 0.16f, 210).Hiss(0, 0.09f, 2600, 900, 0.6f)),
        CoreSound.HardHit => (HitOnMonster, Thud(s, 0, 0.36f, 150).Hiss(0, 0.22f, 3200, 500, 0.7f).Ring(0, 0.3f, 540, Iron, 0.15f)),
        CoreSound.Blocked => (Blow, s.Ring(0, 0.45f, 690, Iron).Ring(0, 0.1f, 190, Plank).Hiss(0, 0.03f, 4000, 3000, 0.7f)),
        CoreSound.MemberHurt => (HitOnMember, Thud(s, 0, 0.2f, 160).Hiss(0, 0.13f, 1100, 400, 0.7f)),
        CoreSound.MemberFalls => (HitOnMember, Thud(Thud(s, 0, 0.3f, 120), 0.2f, 0.2f, 100).Notes(0.1f, 0.16f, 1, Gut, [62, 58, 55], 0.5f)),
        CoreSound.MonsterWindsUp => (Monster, s.Creak(0, 0.45f, 55, 105, 380).Hiss(0, 0.45f, 500, 1100, 0.25f, 0.6f, 2)),
        CoreSound.MonsterFalls =>
            (Monster, Thud(s.Creak(0, 0.35f, 120, 40, 460, 0.6f), 0.22f, 0.2f, 130).Hiss(0.22f, 0.5f, 1800, 500, 0.4f, 0.1f)),
        CoreSound.Quake => (Monster, Rumble(Thud(s, 0, 0.35f, 95).Hiss(0, 0.3f, 1400, 200, 0.7f), 0.03f, 0.6f)),
        CoreSound.Roar => (Monster, Rumble(s.Creak(0, 1.2f, 95, 42, 300).Hiss(0, 1.2f, 900, 300, 0.6f, 0.25f, 1.5f), 0.1f, 1.1f)),
        CoreSound.Gather => (Spell with { Decibels = -23 }, Sparks(s.Hiss(0, 0.9f, 500, 2400, 0.5f, 0.7f, 9), 0.1f, 0.7f, 6, 0.15f)),
        CoreSound.Revive => (Spell, Sparks(s.Notes(0, 0.08f, 1.6f, Gut, [50, 57, 62, 66, 69, 74, 78, 81]), 0.5f, 0.7f, 8, 0.3f)),

        CoreSound.Fire => (Spell, Crackle(Thud(s, 0, 0.3f, 110).Hiss(0, 0.95f, 900, 220, 1, 0.1f, 0.6f), 0.05f, 0.9f, 26)),
        CoreSound.Frost => (Spell, Shards(s.Hiss(0, 0.7f, 7000, 3000, 0.4f, 0.08f, 2), 0.45f, 16, 2600).Ring(0, 0.1f, 420, Plank)),
        CoreSound.Thunder => (Spell, Rumble(Crackle(s.Hiss(0, 0.25f, 5000, 900, 1.3f, 0.005f, 0.5f), 0, 0.2f, 20), 0.04f, 1.1f)),
        CoreSound.Heal =>
            (Spell, s.Notes(0, 0.07f, 1.2f, Chime, [74, 78, 81, 86]).Hiss(0, 0.8f, 1500, 5000, 0.12f, 0.4f, 3)),
        CoreSound.Holy =>
            (Spell, s.Ring(0, 2, 587, Bell).Notes(0.05f, 0.04f, 1.6f, Chime, [81, 86, 90], 0.4f).Hiss(0, 1, 3000, 8000, 0.15f, 0.3f)),
        CoreSound.Weight => (Spell, Thud(s.Slide(0, 0.6f, 330, 55, 0.8f, 0.5f).Hiss(0, 0.6f, 1200, 130, 0.5f, 0.6f, 3), 0.5f, 0.45f, 100)),
        CoreSound.Time => (Spell, s.Notes(0, 0.1f, 0.07f, Plank, [83, 78, 83, 78, 83, 78])
            .Notes(0.6f, 0.01f, 1, Glass, [81, 87], 0.6f)),

        CoreSound.Lift => (Handling, s.Hiss(0, 0.2f, 400, 1300, 0.6f, 0.4f).Ring(0, 0.09f, 240, Plank, 0.6f)),
        CoreSound.PutDown => (Handling, Thud(s, 0, 0.12f, 140).Ring(0.07f, 0.08f, 260, Plank, 0.3f)),
        CoreSound.Throw => (Handling, s.Hiss(0, 0.32f, 1200, 380, 1, 0.25f, 1.8f)),
        CoreSound.PotBreaks => (Scenery, Thud(s, 0, 0.1f, 260)
            .Scatter(0, 0.4f, 13, (time, left) => s.Ring(time, 0.07f, s.Between(800, 2300), Plank, left * 0.7f))),
        CoreSound.PickUp => (Handling, s.Slide(0, 0.07f, 380, 760, 0.5f).Notes(0.04f, 0.06f, 0.45f, Bar, [81, 86])),
        CoreSound.Coins => (Handling, Coins(s, 5)),
        CoreSound.ChestOpens =>
            (Scenery, s.Ring(0, 0.08f, 900, Iron, 0.6f).Creak(0.08f, 0.42f, 45, 130, 640, 0.6f).Ring(0.5f, 0.16f, 140, Plank)
            .Notes(0.5f, 0.07f, 1, Chime, [78, 81, 86], 0.4f)),
        CoreSound.Eat =>
            (Handling,
                s.Scatter(0, 0.45f, 3, (time, _) => s.Hiss(time, 0.08f, 2200, 900, 0.7f, sharp: 2).Slide(time, 0.06f, 220, 140, 0.5f))
            .Slide(0.55f, 0.1f, 170, 380, 0.7f, 0.2f)),
        CoreSound.Switch => (Scenery, Thud(s.Ring(0, 0.06f, 760, Iron, 0.5f), 0.09f, 0.18f, 170).Ring(0.09f, 0.14f, 480, Iron, 0.4f)),
        CoreSound.Door => (Scenery, Thud(s.Creak(0, 1, 26, 40, 170).Hiss(0, 1.05f, 260, 200, 0.5f, 0.5f), 0.98f, 0.4f, 100)),
        CoreSound.Warp => (Event, s.Hiss(0, 0.9f, 300, 5000, 0.5f, 0.6f, 6)
            .Notes(0, 0.06f, 0.7f, Glass, [69, 71, 73, 75, 77, 79, 81, 83, 85, 87, 89], 0.4f)),
        CoreSound.Element => (Event, Sparks(s.Ring(0, 1.8f, 440, Glass).Ring(0.15f, 1.8f, 659, Glass, 0.8f), 0.2f, 0.7f, 7, 0.3f)),
        CoreSound.Steam =>
            (Scenery, s.Hiss(0, 1.4f, 6000, 2800, 1, 0.06f, 0.8f).Scatter(0, 0.8f, 9, (time, left) => Loops.Bubble(s, time, left * 0.5f))),
        CoreSound.Shatter => (Event, Shards(Thud(s, 0, 0.3f, 140).Hiss(0, 0.4f, 6000, 3500, 0.9f, 0.004f), 1.1f, 44, 2000)),
        CoreSound.Letter =>
            (Event with { Category = 16 }, MenuSounds.Leaf(s, 0, 0.3f).Notes(0.1f, 0.13f, 1, Chime, [81, 86, 81, 90], 0.6f)),

        CoreSound.Jump => (Handling, s.Slide(0, 0.17f, 210, 520, 0.7f, 0.1f).Hiss(0, 0.16f, 600, 1800, 0.4f, 0.3f)),
        CoreSound.Land => (Handling, Thud(s, 0, 0.13f, 130).Hiss(0, 0.12f, 2200, 1400, 0.2f)),
        CoreSound.StartBell => (Event, s.Notes(0, 0.17f, 1.3f, Bell, [81, 81, 81])),
        CoreSound.Cheer => (Event, Crowd(s)),
        CoreSound.Defeat => (Event, s.Ring(0, 3, 147, Bell, 0.8f).Notes(0.2f, 0.38f, 2, Gut, [69, 65, 64, 62])
            .Notes(1.34f, 0.03f, 2.4f, Gut, [38, 45, 53], 0.7f)),
        _ => throw new InvalidOperationException($"nothing is drawn for {sound}"),
    };

    public static Sketch Coins(Sketch s, int count) =>
        s.Scatter(0, 0.05f * count, count, (time, left) => s.Ring(time, 0.28f, s.Between(2300, 3500), Iron, 0.25f + left * 0.3f));

    public static Sketch Crackle(Sketch s, float at, float seconds, int count) => s.Scatter(at, seconds, count, (time, _) =>
        s.Hiss(time, s.Between(0.004f, 0.016f), s.Between(1500, 5000), 2000, MathF.Pow(s.Between(0.3f, 1), 3)));

    static Sketch Thud(Sketch s, float at, float seconds, float hertz) =>
        s.Slide(at, seconds, hertz, hertz * 0.4f).Ring(at, seconds * 0.7f, hertz * 1.3f, Skin, 0.5f);

    static Sketch Rumble(Sketch s, float at, float seconds) =>
        s.Scatter(at, seconds, 9, (time, left) => s.Hiss(time, 0.5f, s.Between(130, 380), 80, 0.2f + left * 0.8f, 0.08f));

    static Sketch Shards(Sketch s, float seconds, int count, float hertz) =>
        s.Scatter(0, seconds, count, (time, left) => s.Ring(time, 0.3f, hertz * s.Between(0.7f, 2.4f), Glass, 0.05f + left * left * 0.4f));

    static Sketch Sparks(Sketch s, float at, float seconds, int count, float gain)
    {
        int[] keys = [86, 88, 90, 93, 95, 98];
        return s.Scatter(
            at, seconds, count, (time, _) => s.Notes(time, 0, 0.6f, Chime, [keys[(int)s.Between(0, keys.Length - 0.01f)]], gain));
    }

    static Sketch Crowd(Sketch s) => s
        .Scatter(0, 0.45f, 12, (time, _) =>
        {
            var throat = new Throat(s.Between(170, 400), s.Between(1, 1.3f), 0.3f, 0.03f);
            s.Add(time, throat.Say(s.Between(0, 1) < 0.5f ? "yeaa" : "woaa", s.Between(0.7f, 1.3f), 0, 5, 5, 1));
        })
        .Scatter(0.2f, 2, 110, (time, left) => s.Hiss(time, 0.025f, s.Between(900, 2400), 1200, 0.05f + left * 0.4f, sharp: 2));
}
