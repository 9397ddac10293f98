namespace Velmor.Desktop.Drive;

/// <summary>Reads messages as a patient player does: it turns each page once that is written.</summary>
sealed class Reader(Client client, Stepper stepper, Hands hands)
{
    /// <summary>Between two messages of one speech the screen is empty for fewer frames than these.</summary>
    const int Pause = 4;

    int silentFrames;

    /// <summary>Ends when no message stands any more, or when one offers a choice.</summary>
    internal void Read(int frames)
    {
        stepper.Until(() => client.State()["message"] is not null, frames);
        stepper.Until(TurnPage, frames);
    }

    /// <summary>True when there is nothing left to read.</summary>
    bool TurnPage()
    {
        var state = client.State();
        var awaits = (string?)state["awaits"];
        if (awaits == "A") hands.Hold("A", 1);
        silentFrames = state["message"] is null ? silentFrames + 1 : 0;
        return awaits == "choice" || silentFrames >= Pause;
    }
}
