using System.Numerics;

namespace Velmor.Desktop.Drive;

/// <summary>Presses, holds, clicks and drags at random; the same way for the same seed.</summary>
sealed class Monkey(Client client, Stepper stepper, Hands hands)
{
    const int LongestHold = 30;
    const int LongestPause = 10;

    /// <summary>Longer than any screen takes to open or close.</summary>
    const int Patience = 30;

    /// <summary>What a press can change, by its names in the state.</summary>
    static readonly string[][] Sights =
        [["scene"], ["screens"], ["focus"], ["selected"], ["message"], ["world"], ["player", "x"], ["player", "z"]];

    readonly Random random = new(client.Options.Seed ?? 0);

    /// <summary>Stops early when it has found the way out of the game.</summary>
    internal void Play(int frames)
    {
        var end = Frame + frames;
        try
        {
            // Letting go takes a frame of its own.
            while (end - Frame > 1) Act(Math.Min(random.Next(1, LongestHold), end - Frame - 1));
            stepper.Step(end - Frame);
        }
        catch (DriveException) when (client.IsOver)
        {
            stepper.CheckLog();
        }
    }

    /// <summary>Fails unless, at a moment when nothing changes by itself, one of the buttons changes something.</summary>
    internal void ExpectAnswer(int frames)
    {
        var end = Frame + frames;
        for (var tries = 0; Frame < end; tries++)
        {
            var before = Look();
            stepper.Step(Patience);
            if (Look() != before) continue;
            hands.Hold(Hands.ButtonNames.ElementAt(tries % Hands.ButtonNames.Count), 1);
            stepper.Step(Patience);
            if (Look() != before) return;
        }
        throw new DriveException($"no button has changed anything; the state is {client.StateText()}");
    }

    string Look()
    {
        var state = client.State();
        return string.Join(' ', Sights.Select(path => Condition.Find(state, path)?.ToJsonString()));
    }

    int Frame => client.Ask(world => world.Clock.Frame);

    void Act(int frames)
    {
        switch (random.Next(10))
        {
            case < 4: hands.Hold(Button(), 1); break;
            case < 6: hands.Hold(Button(), frames); break;
            case < 8: hands.Click(Point()); break;
            case < 9: hands.Drag(Point(), Point(), frames); break;
            default: stepper.Step(Math.Min(frames, LongestPause)); break;
        }
    }

    string Button() => Hands.ButtonNames.ElementAt(random.Next(Hands.ButtonNames.Count));

    Vector2 Point() => new Vector2(random.NextSingle(), random.NextSingle()) * hands.PictureSize;
}
