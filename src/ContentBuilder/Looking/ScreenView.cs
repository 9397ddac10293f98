/*
 * Builds a small interface world around one template and draws it after it has settled. Draw adds
 * input and interface, has LoadTexts load the language, and then lets Show place the template.
 * Both take their templates through Stripped, which removes components that OnlyShows refuses.
 * Words after the address switch children on or off or press a pad's button before the frames run.
 */
using Velmor.Content;
using Velmor.Engine;
using Velmor.Game.Save;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.ContentBuilder.Looking;

/// <summary>
/// Draws a template by itself, as it is written: with the engine's components, those of the kit and those that show texts, but
/// without the game's own, which would need a game around them.
/// </summary>
static class ScreenView
{
    const int SettlingFrames = 10;
    /// <summary>
    /// An upper limit: LoadTexts stops waiting after this many frames, even if the routine isn't
    /// done.
    /// </summary>
    const int LoadingFrames = 300;

    /// <param name="words">"bundle:template", then any of: "pad", "+Path" to show a child, "-Path" to hide one.</param>
    /// <param name="errors">Hears of texts that don't fit or don't exist.</param>
    public static Picture Draw(LookingGlass glass, string[] words, LanguageType language, Action<string> errors)
    {
        var world = glass.World;
        // Listens before anything is loaded, so that errors from loading texts and from copying
        // the template are reported too.
        world.Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) errors(text);
        };
        var input = world.Add(new InputState(world, glass.Window, ControlBindings.Table));
        var ui = world.Add(new UserInterface(world, glass.Window));
        world.Add(new TextInspector(world));
        world.AddObject("Camera").Add<Camera>().Background = Palette.Moss;
        LoadTexts(glass, language);

        var screen = Show(glass, words[0]);
        // Words work in their order, so for a child and its parent, or the same path, the later
        // one acts on what the earlier one left.
        foreach (var word in words[1..])
        {
            // Only posted here; the settling frames below give the world time to take it in.
            if (word == "pad") input.Post(new(WindowEventKind.PadDown) { PadButton = PadButton.Guide });
            else if (word[0] is '+' or '-' && screen.Find(word[1..]) is { } child) Switch(child, word[0] == '+');
            else throw new ArgumentException($"'{word}' is no language, not 'pad', and no + or - before a path in {screen.Name}");
        }
        var controls = new List<Selectable>();
        screen.Collect(controls);
        // Selects the first control that can be reached by navigation, as a player with a pad
        // would find it. This comes after the switches, so that it sees the children as they will
        // be drawn. Without such a control, nothing is selected.
        ui.Events.Select(controls.Find(c => c.Navigation != NavigationMode.None)?.Owner);
        for (var i = 0; i < SettlingFrames; i++) world.StepFrame(draw: false);
        return glass.Draw();
    }

    static void LoadTexts(LookingGlass glass, LanguageType language)
    {
        var world = glass.World;
        var controller = Stripped(glass, "resources:AppController");
        // The children are switched off before the copy enters the world, so only the controller's
        // top object is active there.
        foreach (var child in controller.Children) child.Active = false;
        // Stripped takes out components of the game, so the one that sets the language is added by
        // hand. The language must be set before the texts are loaded.
        world.Copy(controller).Add<ApplicationController>().SetLaunchLanguage(language);
        var load = world.Routines.Start(GameTextManager.LoadAllText());
        for (var i = 0; i < LoadingFrames && !load.IsDone; i++) world.StepFrame(draw: false);
    }

    static SceneObject Show(LookingGlass glass, string address)
    {
        var template = Stripped(glass, address);
        SceneObject? ground = null;
        // Looks at inactive children as well, so a template with a hidden canvas gets no second
        // one around it. When a canvas is found, ground stays null and the copy gets no parent.
        if (template.GetInChildren<Canvas>(includeInactive: true) is null)
        {
            ground = glass.World.AddObject("Canvas").Add<Canvas>().Owner;
            ground.Add<CanvasScaler>();
        }
        var screen = glass.World.Copy(template, ground);
        Switch(screen, on: true);
        return screen;
    }

    static void Switch(SceneObject o, bool on)
    {
        o.Active = on;
        // A group may be stored fully clear, to be faded in by the game, so being active alone
        // wouldn't show it. Hiding leaves the alpha as it is.
        if (on) o.Get<CanvasGroup>()?.Alpha = 1;
    }

    /// <summary>
    /// Takes "bundle:template". Components are destroyed on a copy and before Show or LoadTexts
    /// copies that into the world, so the removed ones don't get there.
    /// </summary>
    static SceneObject Stripped(LookingGlass glass, string address)
    {
        var names = address.Split(':');
        var template = glass.Load(names[0]).Load<Template>(names[1]) ?? throw new ArgumentException($"There is no template {address}");
        var copy = glass.World.CopyTemplate(template.Root);
        var components = new List<Component>();
        copy.Collect(components, includeInactive: true);
        foreach (var component in components.Where(c => !OnlyShows(c.GetType()))) component.DestroyNow();
        return copy;
    }

    /// <summary>
    /// Lets through everything from the engine's assembly, types marked with ShowsOnlyAttribute or
    /// derived from a marked one, and three types by name. A new component that should appear in
    /// these pictures needs the attribute.
    /// </summary>
    static bool OnlyShows(Type type) =>
        type.Assembly == typeof(Component).Assembly || type.IsDefined(typeof(ShowsOnlyAttribute), inherit: true)
        || type == typeof(GameTextChanger) || type == typeof(LanguageManager) || type == typeof(TextConvertManager);
}
