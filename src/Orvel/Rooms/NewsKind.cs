namespace Velmor.Orvel.Rooms;

/// <summary>The kinds of news, with what their key and value hold. Placements go by their index, statements by their line.</summary>
enum NewsKind
{
    /// <summary>A sign of life; the "finish" at which the sender waits, or 0; the last fight to which he has come, or 0.</summary>
    Here = 1,

    /// <summary>The sender has joined, and asks the host how things stand.</summary>
    AskState,

    /// <summary>The chest.</summary>
    AskOpen,

    /// <summary>The statement; 1 when the sender's picture is dark.</summary>
    AskWay,

    /// <summary>The statement; how often it has run.</summary>
    Deed,

    /// <summary>The spell; the place.</summary>
    Loosed,

    /// <summary>The place at which the sender stands with his burden; its height, and in the low half his heading in thousandths.</summary>
    Stance,

    /// <summary>The seat that asked; the host's whereabouts. This and all that follow are the host's alone to tell.</summary>
    Welcome,

    /// <summary>The seat that asked; the seed of the stage, which is over for those who are there.</summary>
    Over,

    /// <summary>How things stand has been told.</summary>
    Told,

    /// <summary>As asked.</summary>
    Way,

    /// <summary>Place and height of the item that is laid next.</summary>
    Place,

    /// <summary>The item's id in the room above its number in the tables; the money.</summary>
    Laid,

    /// <summary>The item's id in the room; the seat.</summary>
    Taken,

    /// <summary>The chest; the seat.</summary>
    Opened,

    /// <summary>The monster; the seat, or -1.</summary>
    Fell,

    /// <summary>The zone's last monster has fallen.</summary>
    Cleared,

    /// <summary>The place that something carried was brought to.</summary>
    Received,

    /// <summary>A placement that fell, was opened or was hidden some time ago.</summary>
    Gone,

    /// <summary>The seat of who has laid something down, which the host has shown or refused; the item, or below 0 the money.</summary>
    Settled,

    /// <summary>The same, when there is no place for it.</summary>
    Refused,
}
