namespace Velmor.Boundary.Morx;

/// <summary>The tags of an effect file's chunks. Each is four characters, the first in the highest byte.</summary>
public static class Chunk
{
    /// <summary>"BANS", "BANR", "TexL", "TexR": one name each.</summary>
    public const uint SenderPoint = 0x42414E53, ReceiverPoint = 0x42414E52, TextureLabel = 0x5465784C, TextureName = 0x54657852;

    /// <summary>"Trig", "VCul", "Life": one number each. "Bind" counts by being there.</summary>
    public const uint Triggers = 0x54726967, Culling = 0x5643756C, Life = 0x4C696665, Binder = 0x42696E64;

    /// <summary>"Emit" holds an <see cref="EmitterRecord"/>, "Vari" a <see cref="VariantRecord"/>.</summary>
    public const uint Emitter = 0x456D6974, Variant = 0x56617269;

    /// <summary>"Seal" ends the file and holds the <see cref="Checksum"/> of all before it.</summary>
    public const uint Seal = 0x5365616C;

    /// <summary>"TLnn": the frames that trigger nn lasts.</summary>
    public static uint TriggerLife(int trigger) => 0x544C0000 | Digits(trigger);

    /// <summary>"NMnn": the name of trigger nn.</summary>
    public static uint TriggerName(int trigger) => 0x4E4D0000 | Digits(trigger);

    /// <summary>FNV-1a.</summary>
    public static uint Checksum(ReadOnlySpan<byte> bytes)
    {
        var sum = 2166136261;
        foreach (var next in bytes) sum = (sum ^ next) * 16777619;
        return sum;
    }

    static uint Digits(int number) => (uint)(('0' + number / 10) << 8 | '0' + number % 10);
}
