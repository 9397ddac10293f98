using System.Runtime.CompilerServices;

namespace Velmor.Vusk.Entries;

/// <summary>What all entries share that make a sound from a bank.</summary>
static unsafe class Creation
{
    public static int Flat<T>(ulong* dest, ulong bank, int number, [CallerMemberName] string entry = "") where T : Sound =>
        dest == null ? Border.Refused : Border.Give(dest, On<SoundEngine>.Ask(
            Handles.Engine, (bank, number), static (engine, a) => Create<T>(engine, a.bank, a.number)?.Handle ?? 0, 0ul, entry));

    /// <summary>Makes a sound in space, which needs the layout, and lets the caller say where it stands.</summary>
    public static int Placed<T, TPlace>(
        ulong* dest, ulong bank, int number, TPlace place, Action<Sound, TPlace> put, bool isForced = false,
        [CallerMemberName] string entry = "")
        where T : Sound =>
        dest == null ? Border.Refused : Border.Give(dest, On<SoundEngine>.Ask(
            Handles.Engine, (bank, number, place, put, isForced), static (engine, a) =>
            {
                if (!engine.HasLayout || Create<T>(engine, a.bank, a.number, a.isForced) is not { } sound) return 0ul;
                sound.Source.IsPlaced = true;
                a.put(sound, a.place);
                return sound.Handle;
            }, 0ul, entry));

    public static int Refuse(ulong* dest) => dest == null ? Border.Refused : Border.Give(dest, 0);

    static T? Create<T>(SoundEngine engine, ulong bank, int number, bool isForced = false) where T : Sound =>
        engine.Find(bank) is Bank found ? engine.Sounds.Create<T>(found, number, isForced) : null;
}
