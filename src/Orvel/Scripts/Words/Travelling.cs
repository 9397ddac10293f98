using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Scripts.Words;

/// <summary>The world map.</summary>
static class Travelling
{
    public static readonly Dictionary<string, StatementReader> Words = new()
    {
        // sign PLACE, or sign off
        ["sign"] = (line, _) =>
        {
            var place = line.Has("off") ? 0 : line.Number("a place", 1, 999);
            return new Deed(routine => routine.Core.Travel.ShowSign(place));
        },

        // level LOCATION [ELEMENT ELEMENT], with the answers of its dialog below
        ["level"] = (line, reader) =>
        {
            var dialog = new DialogInfo { level = line.Number("a location", -1, 999) };
            if (!line.AtEnd)
                (dialog.attr1, dialog.attr2) = (line.Number("an element", 0, 16), line.Number("an element", 0, 16));
            return new Question(line, reader,
                routine =>
                {
                    var asked = dialog;
                    routine.Core.Client.Call(FuncVP.OpenWorldMapDialog, ref asked);
                },
                core => core.Client.Call(FuncIV.IsWorldMapDialogInUse) != 0,
                core => core.Client.Call(FuncIV.GetWorldMapDialogSelection)).ReadAnswers();
        },

        // name player|village
        ["name"] = (line, _) =>
        {
            var village = line.OneOf("who", "player", "village") == 1;
            var end = village ? OrvelFunctionCode.OnWorldParam.ON_WMFUNC_VILLGE_NAME_END
                : OrvelFunctionCode.OnWorldParam.ON_WMFUNC_USER_NAME_END;
            return new Deed(
                routine =>
                {
                    routine.Core.Travel.Told = null;
                    routine.Core.Client.Call(village ? FuncV.OpenInputVillageName : FuncV.OpenInputUserName);
                },
                core => core.Travel.Told == end);
        },

        // menu, as if the player had opened it
        ["menu"] = (_, _) => new Deed(routine => routine.Core.Travel.OpenMenu()),

        // element 1|2|4|8|16, for the crystal
        ["element"] = (line, _) =>
        {
            var element = line.Number("an element", 1, 16);
            return new Deed(routine => routine.Core.Progress.TakeElement(element));
        },
    };
}
