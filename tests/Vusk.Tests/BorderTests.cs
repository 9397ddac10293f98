/*
 * Checks what the engine's entries do at the border to their callers: which banks they refuse, how
 * they answer bad handles and pointers, and how banks and the engine itself go away. The images
 * are built by EngineTest, then damaged, cut or filled with wrong references. A refused bank,
 * sound or piece shows as handle 0, a refused call as a negative result. Several tests end by
 * listening to the output, since a call that was refused must also leave the sounding engine as it
 * was.
 */
using System.Text;

namespace Velmor.Vusk.Tests;

public sealed unsafe class BorderTests : EngineTest
{
    [Fact]
    public void AllEntriesAnswerAndTheRecordsHaveTheirSizes()
    {
        // A name that Find doesn't know gives 0 and drops out of the count, so a missing entry
        // lowers it below 143.
        Assert.Equal(143, VuskEntries.Names.Count(name => VuskLibrary.Find(name) != 0));
        // The sizes stand in the order of the sizeof list. Callers pass such records as raw
        // pointers, also several in a row, so a changed size would shift the fields and the
        // records behind them.
        Assert.Equal([12, 12, 44, 200, 260, 280, 16, 284, 276, 20],
        [
            sizeof(Timing), sizeof(MarkerInfo), sizeof(SOUNDSOURCEOBJECTDYNAMICPOINTSOUNDPARAM), sizeof(SOUNDSOURCEOBJECTPOLYGONSOUNDPARAM),
            sizeof(NameRecord), sizeof(SABSoundInfo), sizeof(SABMaterialInfo), sizeof(MABMusicInfo), sizeof(MABInstrumentInfo),
            sizeof(MABMaterialInfo),
        ]);
    }

    [Fact]
    public void ABankWithAnyByteDamagedOrItsEndMissingIsRefused()
    {
        var whole = SoundImageBytes();
        // Goes through the first 200 bytes one by one and then takes every 499th, which keeps the
        // number of loads small.
        for (var place = 0; place < whole.Length; place += place < 200 ? 1 : 499)
        {
            // A fresh copy for each place, so that exactly one byte is wrong; flipping a bit
            // changes the byte whatever its value.
            var damaged = whole.ToArray();
            damaged[place] ^= 0x40;
            Assert.Equal(0ul, Rig.Load(damaged));
        }
        Assert.Equal(0ul, Rig.Load(whole[..(whole.Length / 2)]));
        // vuskCreateBank gets a pointer without a length, so a single missing byte is looked for
        // here by IsCut, which sees the length.
        Assert.True(SoundImage.IsCut(whole.AsSpan(..^1)) && SoundImage.IsCut([]) && !SoundImage.IsCut(whole));
    }

    [Fact]
    public void WhatPointsOutsideItsTablesHasNoEndOrIsOfAnotherKindIsRefused()
    {
        // The image holds recordings 0 and 1, so 2 points past the table.
        Assert.Equal(0ul, Rig.Load(SoundImageBytes(secondsRecording: 2)));
        Assert.Equal(0ul, Rig.Load(SoundImageBytes(secondsRange: float.PositiveInfinity)));
        Assert.Equal(0ul, Rig.Load(Configuration()));
        // With 1 the last marker lies at Bar itself, the end of its section, and no longer inside
        // it.
        Assert.Equal(0ul, LoadMusic(lastMarker: 1));
        Assert.Equal(0ul, Rig.PlayMusic(Bank));
        // The configuration has one instrument, number 0. The check holds whether loading or
        // playing refuses the piece.
        Assert.Equal(0ul, Rig.PlayMusic(LoadMusic(instrument: 1)));
        Assert.Equal(0ul, Rig.Play(LoadMusic(), 0));
        Assert.Equal(0ul, Rig.Play(Bank, 99));
    }

    [Fact]
    public void ABankIsReadFromAFileUnlessThatIsCutOrMissing()
    {
        var folder = Directory.CreateTempSubdirectory();
        Rig.Host.PackageFolder = folder.FullName;
        File.WriteAllBytes(Path.Combine(folder.FullName, "whole"), SoundImageBytes());
        File.WriteAllBytes(Path.Combine(folder.FullName, "cut"), SoundImageBytes()[..^1]);
        // The complete image has three sounds; the cut and the missing file leave a bank without
        // any. Assert.Equal runs through the query here, while the folder still exists.
        Assert.Equal([3, 0, 0], ((string[])["whole", "cut", "missing"]).Select(name =>
        {
            ulong bank;
            Call.vuskCreateBankFromPath(&bank, Rig.Hold(Encoding.UTF8.GetBytes(name)), 0);
            return Call.vuskBankGetNumSounds(bank);
        }));
        folder.Delete(recursive: true);
    }

    [Fact]
    public void DeadHandlesNullPointersAndNonNumbersDoNoHarm()
    {
        // Stopped without a fade, so its handle is dead at once, before the second sound is made.
        var dead = Rig.Play(Bank, Loop);
        Call.vuskSoundStop(dead, 0);
        var alive = Rig.Play(Bank, Loop);
        ulong made;
        // No handle at all, one that has died, one that is valid but belongs to a bank, and one
        // that was not given out here.
        foreach (var handle in (ulong[])[0, dead, Bank, ulong.MaxValue])
            Assert.All([Call.vuskSoundStop(handle, 0), Call.vuskMusicSetMode(handle, 0), Call.vuskCategoryStop(handle, 0)], Refused);
        Assert.All(
        [
            Call.vuskCreateBank(&made, null), Call.vuskCreateBank(null, null), Call.vuskCreateBankFromPath(&made, null, 1),
            Call.vuskBankCreateSound(Bank, null, Loop, 0, 0), Call.vuskSoundGetVolume(alive, null), Call.vuskGetCategoryInfo(null, null),
            Call.vuskSabGetSoundInfo(null, 0, null), Call.vuskLayCreatePolygonSoundObject(&made, Bank, Loop, null, 0),
            Call.vuskSoundSetVolume(alive, float.NaN, 0), Call.vuskSoundSetPosition(alive, float.NaN, 0, 0, 0),
            Call.vuskLayListenerSetTransformation(0, 0, 0, 0, 0, 0, 0, 0, 0, 0),
        ], Refused);
        // The second sound still plays at its full level: neither the stop of the dead handle nor
        // the NaN volume has reached it.
        Assert.Equal(1, GainAfter(0.1), 0.001);

        static void Refused(int result) => Assert.True(result < 0);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void ADestroyedBankTakesItsSoundsAlong(int inBackground)
    {
        var sound = Rig.Play(Bank, Loop);
        // No time is mixed between this call and the checks, so with either argument the bank and
        // its sounds must be gone for the caller at once.
        Call.vuskBankDestroy(Bank, inBackground);
        Assert.Equal((0, VUSK_SOUND_STATE.INVALID), (Call.vuskBankIsValid(Bank), StateOf(sound)));
        Assert.Equal(0ul, Rig.Play(Bank, Loop));
    }

    [Fact]
    public void BanksComeAndGoAndAllIsSetFromTwoThreadsWhileTheMixingGoesOn()
    {
        var (image, music) = (SoundImageBytes(), LoadMusic());
        var heard = 0f;
        // Two threads change the engine while a third mixes 300 frames. Only the third writes
        // heard, and it is read after all three have ended.
        Parallel.Invoke(Work, Work, () =>
        {
            for (var i = 0; i < 300; i++) heard = MathF.Max(heard, Rig.Listen(1.0 / Rig.FrameRate).Max(MathF.Abs));
        });
        Assert.InRange(heard, 0.01f, 1);
        // The workers leave volumes behind that depend on their last round, such as 1.5 for the
        // master. Both are set back, and one second lets the fades of 0.01 s run out, so that a
        // gain of 1 afterwards means that nothing else still sounds.
        Call.vuskCategorySetVolume(CategoryOf(Effects), 1, 0);
        Call.vuskSetMasterVolume(1, 0);
        Rig.Listen(1);
        Rig.Play(Bank, Loop);
        Assert.Equal(1, GainAfter(0.1), 0.01);

        void Work()
        {
            using var scope = Rig.Enter();
            for (var i = 0; i < 2000; i++)
            {
                ulong bank, piece;
                // The image must stay in place as long as the bank made from its pointer, so the
                // bank is destroyed inside the block.
                fixed (byte* start = image)
                {
                    Call.vuskCreateBank(&bank, start);
                    Rig.Play(bank, Loop, fade: 0.01f);
                    Call.vuskBankCreateMusic(music, &piece, 0, VUSK_SOUND_PORT.AUTO, 0);
                    // Seeks to 0, 1 or 2 seconds: the opening, the loop or its first repeat.
                    Call.vuskSoundPlay(piece, 0, i % 3);
                    Call.vuskCategorySetVolume(CategoryOf(Effects), i % 2, 0.01f);
                    Call.vuskSetMasterVolume(i % 4 * 0.5f, 0.01f);
                    Call.vuskSoundStop(piece, 0.01f);
                    Call.vuskBankDestroy(bank, 0);
                }
            }
        }
    }

    [Fact]
    public void TablesAreToldAsFarAsThereIsRoomAndAReleasedEngineIsSilent()
    {
        var records = stackalloc NameRecord[3];
        // Going in, the count says how much room there is; coming out, how many records were
        // written. Of the three categories two fit, and the third record must keep its 0.
        var count = 2;
        Call.vuskGetCategoryInfo(records, &count);
        Assert.Equal((2, Effects, 0), (count, records[1].number, records[2].number));
        Assert.Equal("se", Encoding.ASCII.GetString(records[1].name).TrimEnd('\0'));

        SABSoundInfo info;
        Call.vuskSabGetSoundInfo(Rig.Hold(SoundImageBytes()), 0, &info);
        Assert.Equal((Audible, 1f, 1), (info.audiobleRange, info.playLength, info.isLoop));

        Rig.Play(Bank, Loop);
        Call.vuskRelease();
        // The count still holds 2 from before, so the 0 must come from the released engine.
        Call.vuskGetCategoryInfo(records, &count);
        Assert.Equal((0, 0, 0f), (Call.vuskIsActive(), count, GainAfter(0.1)));
    }
}
