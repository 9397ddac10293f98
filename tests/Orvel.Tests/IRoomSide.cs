using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

/// <summary>What a room adds to the frame of a fake client.</summary>
unsafe interface IRoomSide
{
    int Seat { get; }

    /// <summary>The room's word for the core; null once the room is left.</summary>
    int? Flag { get; }

    void Receive();

    void Loaded();

    bool MayBegin();

    int Report(OrvelScriptStep step);

    void Sync(int handle, SharedParam* body);

    void HandOver();
}
