/*
 * Splits the text a clip sends into words and runs them as commands of three. "eff" asks for an
 * effect and attaches it to a node when it arrives, "obj" switches an object, and "ren" switches a
 * renderer.
 */
using System.Numerics;
using Velmor.Engine;

namespace Velmor.Game.Effects;

/// <summary>Lets a boss's clips start effects and switch its parts.</summary>
public sealed class NaeviDravothAnimationEvent : Component
{
    const int WordsOfCommand = 3;

    /// <param name="actionData">Commands in a row: "eff,NAME,PATH", "obj,PATH,true", "ren,PATH,false".</param>
    public void Dei_A_Event(string actionData)
    {
        World.Log.Info($"Dei_A_Event: {actionData}");
        var words = actionData.Split(',');
        // A word that is no command moves on by one, so "x,obj,A,true" skips x and still runs obj.
        // Fewer than three words left end the loop.
        for (var at = 0; at + WordsOfCommand <= words.Length;)
            at += Run(words[at], words[at + 1], words[at + 2]) ? WordsOfCommand : 1;
    }

    /// <summary>
    /// Any other word gives null; the command then switches nothing but still uses up its three
    /// words.
    /// </summary>
    static bool? Switch(string word) => word switch { "true" => true, "false" => false, _ => null };

    static void Attach(MorxInstance? effect, SceneObject node)
    {
        if (effect is null) return;
        // The node can be destroyed before the effect arrives, and the effect would then be left
        // without a place.
        if (!node.Exists())
        {
            effect.Owner.Destroy();
            return;
        }
        effect.SetEffectType(MorxInstance.EffectType.Gimmick);
        effect.Owner.SetParent(node);
        effect.Transform.SetLocal(Vector3.Zero, Quaternion.Identity, Vector3.One);
        effect.SetShow(true);
    }

    /// <summary>False for a word that is no command.</summary>
    bool Run(string command, string subject, string argument)
    {
        if (command is not ("eff" or "obj" or "ren")) return false;
        if (command == "eff" && Owner.Find(argument) is { } node)
            MorxInstance.CreateEffectAsync(subject, node.Transform, effect => Attach(effect, node));
        if (command == "obj" && Switch(argument) is { } isActive) Owner.Find(subject)?.Active = isActive;
        if (command == "ren" && Switch(argument) is { } isDrawn) Owner.Find(subject)?.Get<Renderer>()?.Enabled = isDrawn;
        World.Log.Info($"Dei_A_Event: {command} {subject} {argument}");
        return true;
    }
}
