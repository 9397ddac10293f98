namespace Velmor.Game.Sound;

/// <summary>When a model calls out, as its file tells it. No is the sound in the model's bank; names are for the reader.</summary>
public sealed class BattleVoiceEventsAsset
{
    public Entry[]? normal;
    public Magic[]? magic;
    public SpecialAttack[]? special;
    public MagicPile[]? magic_pile;
    public Food[]? food;
    public Ghost[]? ghost;

    /// <summary>A call that goes with a clip.</summary>
    public abstract class EntryBase
    {
        public string? Name;
        public string? MotionName;
        public int Frame;
        public int No;
    }

    /// <summary>Heard some frames after its clip has begun.</summary>
    public sealed class Entry : EntryBase;

    /// <summary>Heard at a frame of its clip, when that spell is being cast.</summary>
    public sealed class Magic : EntryBase
    {
        public int Item;
    }

    /// <summary>Heard at a frame of its clip, when the attack is of that kind.</summary>
    public sealed class SpecialAttack : EntryBase
    {
        public int Item;
    }

    public sealed class MagicPile
    {
        public string? Name;
        public int Frame;
        public int No;
        public int Item;
    }

    public sealed class Food
    {
        public string? Name;
        public int[]? Message;
        public int Frame;
        public int No;
    }

    public sealed class Ghost
    {
        public string? Name;
        public int MesMode;
        public int Frame;
        public int No;
    }
}
