using Velmor.Game.Actors;
using static Velmor.Game.Actors.CommandType;

namespace Velmor.Game.Hud;

/// <summary>Kinds of the commands that the core puts on the buttons A and B.</summary>
static class ContextCommands
{
    /// <summary>The core says "none" in two ways.</summary>
    public static bool IsNone(this CommandType command) => command is COMMAND_NASHI or 0;

    public static bool IsTalk(this CommandType command) => command is COMMAND_YOMU or COMMAND_HANASU or COMMAND_SHIRABERU;

    /// <summary>How many prompts these commands get.</summary>
    public static int PromptsFor(CommandType a, CommandType b)
    {
        if (b is COMMAND_OKU or COMMAND_MIZUTSUBO or COMMAND_ABURATSUBO) return a == COMMAND_HANASU ? 1 : 0;
        if (b.IsNone()) return a.IsTalk() ? 1 : 0;
        return a == COMMAND_TEREPO ? 2 : 1;
    }
}
