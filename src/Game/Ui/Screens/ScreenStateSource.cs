/*
 * Fills the state with three entries, rebuilt at each call: visible marked screens, the type name
 * of the focused part, and the selected object's name. The last two are null when there is none.
 */
using System.Text.Json.Nodes;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>Tells the open screens, the class of whoever has the focus, and the selected control.</summary>
sealed class ScreenStateSource : IStateSource
{
    public void Tell(JsonObject state)
    {
        var open = All<ScreenMark>().Where(mark => Sight.IsVisible(mark.Owner));
        state["screens"] = new JsonArray([.. open.Select(mark => JsonValue.Create(Sight.NameOf(mark.Owner)))]);
        state["focus"] = All<FocusObject>().Find(part => FocusStacker.Instance?.IsFocused(part) == true)?.GetType().Name;
        state["selected"] = Current.World.Get<UserInterface>().Events.Selected is { } selected ? Sight.NameOf(selected) : null;
    }

    static List<T> All<T>() where T : Component
    {
        var all = new List<T>();
        Current.World.FindAll(all, includeInactive: true);
        // Sorting by Id fixes the order of the screens, whatever order the search yields.
        return [.. all.OrderBy(component => component.Id)];
    }
}
