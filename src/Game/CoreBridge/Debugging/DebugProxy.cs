using System.Runtime.InteropServices;
using Velmor.Game.Debug;
using Velmor.Game.Foundation;
using Velmor.Game.Text;

namespace Velmor.Game.CoreBridge;

/// <summary>Writes the core's log lines, which are Shift-JIS in every language, into the client's log.</summary>
public static unsafe class DebugProxy
{
    /// <summary>What is printed at this column and row goes into the numbered log.</summary>
    const int LogCell = 999;

    public static void GraphicPrintf(nint record)
    {
        if (record == 0 || Current.World.FindFirst<GraphicPrintUI>() is not { } page) return;
        var (x, y, msg) = *(DebugMessage*)record;
        if ((x, y) is (LogCell, LogCell)) DebugInfoDSP.SetLogInfo(Decode(msg) ?? "");
        else page.GraphicPrintf(Decode(msg) ?? "", x, y);
    }

    public static void GraphicRefresh(nint _) => Current.World.FindFirst<GraphicPrintUI>()?.Refresh();

    public static void Print(nint text)
    {
        if (Decode(text) is { } line) Current.Log.Info(Prefixed(line));
        else Current.Log.Warning("Logを表示できません!!");
    }

    public static void PrintWarning(nint text)
    {
        if (Decode(text) is { } line) Current.Log.Warning(Prefixed(line));
        else Current.Log.Warning("Logを表示できません!!");
    }

    public static void PrintError(nint text)
    {
        if (Decode(text) is { } line) Current.Log.Error(Prefixed(line));
        else Current.Log.Error("エラー文字列を表示できません!!");
    }

    public static void PrintSjis(nint text, int size) =>
        Current.Log.Info(Prefixed(ConvertUtils.SJISToUnicode(text, size, isNullEnd: false)));

    /// <summary>The core reports an error of its own; it goes on all the same.</summary>
    public static void RaiseException(nint text)
    {
        Current.Log.Error(GetOrvelScriptBackTrace());
        Current.Log.Error($"Exception: {Decode(text) ?? "エラー文字列を表示できません!!"}");
    }

    /// <summary>The core tries out how errors are reported.</summary>
    public static void CauseException() => throw new InvalidOperationException("The core asked for an error.");

    /// <summary>Where the core's script stands, and how it came there.</summary>
    public static string GetOrvelScriptBackTrace() => Decode((nint)QuendPluginIF.Orvel_TraceScript()) ?? "";

    static string Prefixed(string text) => $"[{Current.Clock.Frame:D8}]: {text}";

    static string? Decode(nint text) => text == 0 ? null : ConvertUtils.SJISStringToUnicode(text);

    [StructLayout(LayoutKind.Sequential)]
    public readonly record struct DebugMessage(int x, int y, nint msg)
    {
        public override string ToString() => $" x: {x} | y: {y} | msg: {Decode(msg)} ";
    }
}
