using Velmor.Orvel.Stages;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>Messages of all kinds.</summary>
static class Talking
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // say MESSAGE [by PERSON] [corner 1..4]; without a person the one that the script belongs to speaks
        ["say"] = (line, reader) =>
        {
            var message = reader.Message(line);
            var person = line.Has("by") ? line.Number("a person", 0, 9999) : -1;
            var corner = line.Has("corner") ? line.Number("a corner", 1, 4) : 0;
            return new Deed(
                routine => routine.Core.Talk.Say(message, person < 0 ? Speaker(routine) : person, corner),
                core => !core.Talk.IsOpen(Talk.Speech)) { IsShow = true };
        },

        // tell MESSAGE; the script goes on while it is shown. What nobody says is a hint, which takes no press
        ["tell"] = (line, reader) =>
        {
            var message = reader.Message(line);
            return new Deed(routine =>
            {
                if (Speaker(routine) is not 0 and var person) routine.Core.Talk.Say(message, person);
                else routine.Core.Talk.Hint(message);
            });
        },

        // ask MESSAGE [by PERSON], with the answers below
        ["ask"] = (line, reader) =>
        {
            var message = reader.Message(line);
            var person = line.Has("by") ? line.Number("a person", 0, 9999) : -1;
            return new Question(line, reader,
                routine => routine.Core.Talk.Say(message, person < 0 ? Speaker(routine) : person),
                core => core.Talk.IsOpen(Talk.Speech),
                core => core.Talk.Answer(Talk.Speech)).ReadAnswers();
        },

        // demand MESSAGE, one of the last questions, with the answers below
        ["demand"] = (line, reader) =>
        {
            var message = reader.Message(line);
            return new Question(line, reader,
                routine => routine.Core.Talk.Demand(message),
                core => core.Talk.IsOpen(Talk.Narration),
                core => core.Talk.Answer(Talk.Narration)).ReadAnswers();
        },

        // narrate MESSAGE [below]; its pages turn by themselves, in the middle of the picture or below what it shows
        ["narrate"] = (line, reader) =>
        {
            var message = reader.Message(line);
            var height = line.Has("below") ? Talk.Below : Talk.Middle;
            return new Deed(routine => routine.Core.Talk.Narrate(message, height), core => !core.Talk.IsOpen(Talk.Narration))
            {
                IsShow = true,
            };
        },

        // title MESSAGE PLACE; the message speaks of the place as its value 0
        ["title"] = (line, reader) =>
        {
            int message = reader.Message(line), place = line.Number("a place", 0, 999);
            return new Deed(routine => routine.Core.Talk.ShowPlace(message, place));
        },

        // value INDEX NUMBER, for the next message that somebody says
        ["value"] = (line, _) =>
        {
            int index = line.Number("an index", 0, 19), value = line.Number("a value");
            return new Deed(routine => routine.Core.Talk.SetValue(Talk.Speech, index, value));
        },

        // hush, for a message that stays until it is closed
        ["hush"] = (_, _) => new Deed(routine => routine.Core.Talk.Close(Talk.Speech)),
    };

    static int Speaker(Routine routine) => routine.Owner is { Sort: PlacementSort.Person } person ? person.Id : 0;
}
