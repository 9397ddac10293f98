/*
 * Draws each sound effect, records it and writes it into bank files. Menu sounds, footsteps and
 * the remaining core sounds all pass through Add, which either collects them in a resident bank or
 * writes them out at once. The resident banks are therefore written only after the last Add.
 */
using Velmor.Boundary.Core;
using Velmor.ContentBuilder;
using Velmor.ContentBuilder.Sounds;
using Velmor.Game.Ui;

namespace Velmor.Content.Sounds;

/// <summary>Sorts the sound effects into banks: below 4000 a thousand share one, from there on each has its own.</summary>
static class EffectFiles
{
    const int PerBank = 1000, ResidentBanks = 4;

    [Files]
    static void Write(FileMaker files)
    {
        var residents = Enumerable.Range(0, ResidentBanks).Select(_ => new SoundBank()).ToArray();
        foreach (var sound in Enum.GetValues<SE>()) Add((int)sound, $"{sound}", MenuSounds.Draw(sound, new((int)sound)));
        foreach (var (number, name, step) in Footsteps.All()) Add(number, name, (Mix.Step, step));
        // A number that SE also defines was already drawn as a menu sound and is skipped here.
        // From River upward the sounds are loops, so the order of the enum's values matters.
        foreach (var sound in Enum.GetValues<CoreSound>().Where(sound => !Enum.IsDefined((SE)sound)))
            Add((int)sound, $"{sound}", sound >= CoreSound.River ? Loops.Draw(sound) : WorldSounds.Draw(sound, new((int)sound)));
        foreach (var (index, bank) in residents.Index()) files.Write(PathOf(index, $"{index:D3}"), bank.ToBytes());

        void Add(int number, string name, (Role Role, Sketch Sketch) sound)
        {
            // Step 1002 goes to bank 1 under number 2. A sound numbered 4000 gets the file
            // se004/se004000 and is number 0 in it.
            var bank = number / PerBank;
            if (bank < ResidentBanks) residents[bank].Add(number % PerBank, name, sound.Sketch.Record(), sound.Role);
            else files.Write(PathOf(bank, $"{number:D6}"), new SoundBank().Add(0, name, sound.Sketch.Record(), sound.Role).ToBytes());
        }
    }

    static string PathOf(int bank, string digits) => $"Sound/Se/Android/se{bank:D3}/se{digits}.adr.sab.bytes";
}
