/*
 * Starts the runtime and lets tests call it through its bound table of entries. The constructor
 * makes a run current, installs the library, binds the table and only then initializes; Create,
 * Play and Step build on that. Faults that the library reports are collected and surface at
 * disposal.
 */
using System.Numerics;
using System.Text;
using Velmor.Boundary;
using Velmor.Boundary.Morx;
using Velmor.ContentBuilder.Effects;

namespace Velmor.Morx.Tests;

/// <summary>A started runtime that is called through its entries, as the client does.</summary>
sealed unsafe class Rig : IDisposable
{
    public const int Id = 7, Mask = 5;

    /// <summary>
    /// A field and not a property, because Bind fills it by reference.
    /// </summary>
    public MorxEntries Call;

    readonly Run run = new();
    readonly Run.Scope scope;

    public Rig(uint loadsPerStep = 5000)
    {
        scope = run.MakeCurrent();
        MorxLibrary.Install(null, Faults.Add);
        IsComplete = EntryTable<MorxEntries>.Bind(ref Call, name => MorxLibrary.Find(MorxEntries.Prefix + name));
        Call.Initialize(loadsPerStep, 1024, 1024, 0, 0, 0, 1 << 20, null, 0, 0, 0, 0, 0, 0, 0, 0, 0);
    }

    /// <summary>One particle that lives half a second.</summary>
    public static EmitterRecord Burst => new()
    {
        Count = 1, Life = 0.5f, Size = 1, Stretch = 1, Grow = new(1), Tall = new(1), Alpha = new(1), Hollow = new(0),
    };

    /// <summary>
    /// Gives nothing at once but 30 particles a second, and goes on until it is ended.
    /// </summary>
    public static EmitterRecord Flow => Burst with { Count = 0, Rate = 30, Duration = EmitterRecord.Lasting };

    public bool IsComplete { get; }

    public List<string> Faults { get; } = [];

    public static byte[] File(params EmitterRecord[] emitters) => new EffectScore { Emitters = [.. emitters] }.Write();

    public nint Create(byte[]? file, string name = "effect")
    {
        // Pinning a null array gives a null pointer, so a missing file goes out as null with
        // length 0.
        fixed (byte* text = Encoding.UTF8.GetBytes(name + '\0'), data = file)
            return Call.Instance_Create(text, data, file?.Length ?? 0, Id, Mask, null, 0, 1);
    }

    public nint Play(params EmitterRecord[] emitters)
    {
        var handle = Create(File(emitters));
        Call.Instance_Play(handle, 0);
        return handle;
    }

    /// <summary>Frames of the game, thirty a second.</summary>
    public void Step(int frames = 1)
    {
        var view = Matrix4x4.Identity;
        for (var frame = 0; frame < frames; frame++) Call.Update(2, &view);
    }

    public void Dispose()
    {
        // The run is disposed before its scope, so it is still current while it ends.
        run.Dispose();
        scope.Dispose();
        // Fails the test even if its own checks passed.
        if (Faults.Count > 0) throw new InvalidOperationException(Faults[0]);
    }
}
