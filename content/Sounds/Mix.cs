using System.Text;
using Velmor.Boundary.Vusk;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Sounds;

namespace Velmor.Content.Sounds;

/// <summary>
/// The categories and rooms of the sound engine, and how loud each kind of sound is. Music lies at -26 dB, and in its quiet parts
/// at -32. A blow, its hit and a cry sound at once, and often two buttons: together they are some 4 dB above the music. Water, wind
/// and steps go on and on, so each lies below its quiet parts. Only those who speak are louder.
/// </summary>
static class Mix
{
    public const int Music = 1;

    public static Role Tick => new(16, -27);
    public static Role Menu => new(16, -24);
    public static Role Step => new(10, -35, 0.07f);
    public static Role Handling => new(2, -22, 0.04f);
    public static Role Blow => new(5, -27, 0.07f);
    public static Role Spell => new(6, -22, 0.015f);
    public static Role Monster => new(7, -24, 0.1f);
    public static Role Event => new(9, -22, AudibleRange: 800);
    public static Role HitOnMonster => new(23, -27, 0.07f);
    public static Role HitOnMember => new(24, -24, 0.04f);
    public static Role Scenery => new(15, -22, 0.03f, AudibleRange: 700);
    public static Role Air => new(11, -35, InnerRange: 160, AudibleRange: 520);
    public static Role Machine => new(18, -26, InnerRange: 140, AudibleRange: 380);
    public static Role Tool => new(2, -23);
    public static Role Cry => new(12, -25, 0.02f);
    public static Role Sample => new(17, -20);
    public static Role Talk => new(20, -19, 0.03f);
    public static Role Aside => new(13, -20);
    public static Role Narration => new(14, -19);
    public static Role Mascot => new(27, -19, 0.03f);

    /// <summary>Each with the share of it that the room hears.</summary>
    static (int Number, string Name, float Send)[] Categories =>
    [
        (1, "music", 0),
        (2, "se", 1),
        (5, "se_battle", 1),
        (6, "se_magic", 1),
        (7, "se_monster", 1),
        (8, "se_boss", 1),
        (9, "se_event", 0.5f),
        (10, "se_footstep", 1),
        (11, "se_ambient", 0.3f),
        (12, "voice_battle", 0.8f),
        (13, "voice_event", 0.5f),
        (14, "voice_narration", 0),
        (15, "se_map", 1),
        (16, "se_system", 0),
        (17, "sample_voice", 0),
        (18, "se_ambient2", 0.5f),
        (19, "pc_voice_menu", 0),
        (20, "npc_voice_town", 0.5f),
        (21, "se_map2", 1),
        (22, "se_hit_magic", 1),
        (23, "se_hit_monster", 1),
        (24, "se_hit_player", 1),
        (25, "se_event_boss", 1),
        (26, "letterzibbit", 0),
        (27, "voice_zibbit", 0.5f),
    ];

    static PresetRecord[] Rooms =>
    [
        new(new("open air"), 0, Wet: 0, Seconds: 1, Damping: 0.5f),
        new(new("valley"), 1, Wet: 0.12f, Seconds: 1.4f, Damping: 0.7f),
        new(new("stone hall"), 2, Wet: 0.3f, Seconds: 1.7f, Damping: 0.35f),
        new(new("cave"), 3, Wet: 0.38f, Seconds: 2.6f, Damping: 0.55f),
        new(new("room"), 4, Wet: 0.2f, Seconds: 0.5f, Damping: 0.6f),
        new(new("void"), 5, Wet: 0.35f, Seconds: 4.5f, Damping: 0.25f),
    ];

    /// <summary>The categories of the place and the fight: no music, no menus, nobody who speaks.</summary>
    static int[] Scene => [2, 5, 6, 7, 8, 9, 10, 11, 12, 15, 18, 21, 22, 23, 24, 25];

    static (int Number, string Name, ActionKind Action)[] Events =>
    [
        (0, "scene_stop", ActionKind.Stop),
        (1, "scene_suspend", ActionKind.Suspend),
        (2, "scene_resume", ActionKind.Resume),
    ];

    public static void AddTo(ImageWriter configuration)
    {
        foreach (var (number, name, send) in Categories)
            configuration.Add(ImageTable.Categories, new CategoryRecord(new(name), number, send));
        configuration.Add<PresetRecord>(ImageTable.Presets, Rooms);
        foreach (var (number, name, action) in Events)
        {
            configuration.Add(ImageTable.Events, new EventRecord(new(name), number));
            foreach (var category in Scene) configuration.Add(ImageTable.Actions, new ActionRecord(number, action, category, 0, 0.3f));
        }
    }

    // The sounds are balanced as they are made, so no category needs another base volume.
    [Files]
    static void WriteVolumes(FileMaker files) => files.Write("SoundVolume/VolumeSetting.bytes", Encoding.UTF8.GetBytes(
        "label,category,volume\n" + string.Concat(Categories.Select(category => $"{category.Name},{category.Number},1\n"))));
}
