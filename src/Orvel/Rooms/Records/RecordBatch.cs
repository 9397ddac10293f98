using Velmor.Boundary.Core;
using static Velmor.Boundary.Core.MessageLayer;

namespace Velmor.Orvel.Rooms;

/// <summary>
/// The remote records that the client handed over after the last frame. Each is applied at its phase of this frame and answered
/// in place; what is left waiting comes again with the next batch.
/// </summary>
sealed unsafe class RecordBatch(Core core)
{
    const int Smallest = 16, Largest = 48, Alignment = 8;

    readonly RecordReader reader = new(core);
    byte* start;
    int count, phase;

    static ReadOnlySpan<MessageLayer> Phases =>
    [
        OnPreUpdate, OnPreScriptFrame, OnPostScriptFrame, OnPostObjectFrame, OnPreLateUpdate, OnPostMove, OnPostCollision,
        OnPostObjectUpdate, OnPostHit,
    ];

    public void Take(int records, byte* buffer)
    {
        start = buffer;
        phase = count = 0;
        for (var next = buffer; buffer != null && count < records; count++)
        {
            var header = (RemoteMessageHeader*)next;
            if (header->size is < Smallest or > Largest || header->size % Alignment != 0) return;
            if (header->layer >= (byte)Max) header->result = (byte)MessageResult.Cancel;
            next += header->size;
        }
    }

    /// <summary>The frame has come to a phase: applies its records, and those of phases that the frame has left out.</summary>
    public void Reach(MessageLayer layer)
    {
        for (var last = Phases.IndexOf(layer); phase <= last; phase++)
        {
            var next = start;
            for (var index = 0; index < count; index++)
            {
                var header = (RemoteMessageHeader*)next;
                next += header->size;
                if (header->layer == (byte)Phases[phase] && header->result == 0) Answer(header);
            }
        }
    }

    public void Forget() => count = 0;

    // Cancelled first, so that a record which makes the core fail does not come again.
    void Answer(RemoteMessageHeader* header)
    {
        header->result = (byte)MessageResult.Cancel;
        header->result = (byte)reader.Read(header);
    }
}
