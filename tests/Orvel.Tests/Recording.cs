/*
 * Turns a text file of the Recordings folder into pad states, one for each frame, read lazily as
 * the caller asks for them. A line "3 up A" gives three states that lean up with A held, of which
 * only the first has m_down set.
 */
using Velmor.Boundary.Core;

namespace Velmor.Orvel.Tests;

/// <summary>Pad input written down: each line holds a number of frames, the way of the stick and the button held.</summary>
static class Recording
{
    /// <summary>
    /// The position of a word is the number that Lean takes, clockwise from 1 for up. An unknown
    /// word gives -1, which leans nowhere, like 0.
    /// </summary>
    static readonly string[] Ways = ["-", "up", "up-right", "right", "down-right", "down", "down-left", "left", "up-left"];

    public static IEnumerable<PadStatusParam> Read(string name)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Recordings", name + ".txt");
        foreach (var line in File.ReadLines(file))
        {
            var words = line.Split(' ');
            var pad = Lean(Array.IndexOf(Ways, words[1]));
            // Any third word means button A, whatever it says.
            var strikes = words.Length > 2;
            for (var frame = 0; frame < int.Parse(words[0]); frame++)
            {
                if (strikes) pad.m_button = (uint)PadStatusFlag.PAD_BUTTON_A;
                pad.m_down = strikes && frame == 0 ? pad.m_button : 0;
                yield return pad;
            }
        }
    }

    public static PadStatusParam Lean(int way) => way <= 0 ? default : new PadStatusParam
    {
        m_stickXF = way is 2 or 3 or 4 ? 1 : way is 6 or 7 or 8 ? -1 : 0,
        m_stickYF = way is 8 or 1 or 2 ? 1 : way is 4 or 5 or 6 ? -1 : 0,
    };
}
