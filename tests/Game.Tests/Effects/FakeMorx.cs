/*
 * Answers the calls of the effect classes from settable properties and logs commands as words in
 * Calls, which Take joins and empties. Placed and Draws keep the values themselves, and draws
 * appear only there, not in the log. The class names the interface again, so calls made through it
 * reach these hiding members and not those inherited from MorxPluginNull.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Velmor.Boundary.Morx;
using Velmor.Game.Effects;

namespace Velmor.Game.Tests.Effects;

/// <summary>A runtime that answers as the test says, and writes down what it is told.</summary>
sealed unsafe class FakeMorx : MorxPluginNull, MorxPluginInterface
{
    public List<string> Calls { get; } = [];

    public eFileStatus Status { get; set; } = eFileStatus.Loaded;

    public bool Plays { get; set; }

    public int RefusedTrigger { get; set; }

    /// <summary>How many sounds wait for their end.</summary>
    public int Sounds { get; set; }

    public (Matrix4x4 World, bool MirrorsX) Placed { get; private set; }

    public List<(int Id, DRAWPARAMETER Draw)> Draws { get; } = [];

    /// <summary>What was told since the last asking.</summary>
    public string Take()
    {
        var calls = string.Join(", ", Calls);
        Calls.Clear();
        return calls;
    }

    public new nint GetRenderingCallback() => (nint)(delegate* unmanaged<int, void>)&Render;

    /// <summary>
    /// Null data gives 0 and other data gives 1, so instances share one handle, and the other
    /// methods ignore it.
    /// </summary>
    public new nint CreateInstance(byte[] name, byte[]? data, int id, int param, nint[]? textures, bool isShared) => data is null ? 0 : 1;

    public new void ReleaseInstance(nint handle) => Calls.Add("release");

    public new eFileStatus GetStatus(nint handle) => Status;

    public new PlayingStatus IsPlaying(nint handle) => Plays ? PlayingStatus.Playing : PlayingStatus.None;

    public new void Play(nint handle, int startFrame)
    {
        Plays = true;
        Calls.Add("play");
    }

    public new void Stop(nint handle)
    {
        Plays = false;
        Calls.Add("stop");
    }

    public new bool KickTrigger(nint handle, int trigger)
    {
        // Logged before the answer, so a refused trigger shows in the log too. With RefusedTrigger
        // left at 0, triggers from 1 upwards are accepted.
        Calls.Add($"{trigger}");
        return trigger != RefusedTrigger;
    }

    public new void SetSpeed(nint handle, float speed) => Calls.Add($"speed {speed}");

    public new void SetTransform(nint handle, Matrix4x4 world, bool mirrorsX, bool mirrorsY, bool mirrorsZ)
    {
        Placed = (world, mirrorsX);
        Calls.Add("place");
    }

    public new void SetDrawParameter(int id, DRAWPARAMETER draw) => Draws.Add((id, draw));

    /// <summary>
    /// The count doubles as the token: with Sounds = 1 this returns 1 until EndSoundData lowers it
    /// to 0.
    /// </summary>
    public new nint GetSoundData(ref SOUNDDATA data) => Sounds;

    public new void EndSoundData(nint token) => Sounds--;

    [UnmanagedCallersOnly]
    static void Render(int id) { }
}
