/*
 * Gives the service manager static log calls that all end in Write, which puts the context's name
 * before the message and hands the line to Current.Log. The format overloads pass through Fill
 * first. Infos and warnings depend on one flag held by the singleton instance, while errors and
 * exceptions pass it by.
 */
using System.Globalization;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Web;

// What a platform's service tells the log. A line may name the object that it is about.
public abstract partial class ServiceManagerBase<T, Service, AccountType>
{
    /// <summary>
    /// False until logEnable sets it, so infos and warnings are dropped at first.
    /// </summary>
    bool isTalkative;

    /// <summary>Whether infos and warnings are written too; errors always are.</summary>
    public static bool logEnable
    {
        get => Instance.isTalkative;
        set => Instance.isTalkative = value;
    }

    public static void Log(object message, EngineObject? context = null) => Write(LogLevel.Info, message, context);

    public static void LogFormat(string format, params object?[] args) => Write(LogLevel.Info, Fill(format, args), null);

    public static void LogFormat(EngineObject context, string format, params object?[] args) =>
        Write(LogLevel.Info, Fill(format, args), context);

    public static void LogWarning(object message, EngineObject? context = null) => Write(LogLevel.Warning, message, context);

    public static void LogWarningFormat(string format, params object?[] args) => Write(LogLevel.Warning, Fill(format, args), null);

    public static void LogWarningFormat(EngineObject context, string format, params object?[] args) =>
        Write(LogLevel.Warning, Fill(format, args), context);

    public static void LogError(object message, EngineObject? context = null) => Write(LogLevel.Error, message, context);

    public static void LogErrorFormat(string format, params object?[] args) => Write(LogLevel.Error, Fill(format, args), null);

    public static void LogErrorFormat(EngineObject context, string format, params object?[] args) =>
        Write(LogLevel.Error, Fill(format, args), context);

    /// <summary>
    /// The exception is the message itself, so its ToString text is logged, by default with type,
    /// message and stack trace.
    /// </summary>
    public static void LogException(Exception exception, EngineObject? context = null) => Write(LogLevel.Error, exception, context);

    /// <summary>
    /// Runs before the level is looked at, so a format that does not fit its arguments throws even
    /// when the line would be dropped.
    /// </summary>
    static string Fill(string format, object?[] args) => string.Format(CultureInfo.InvariantCulture, format, args);

    static void Write(LogLevel level, object message, EngineObject? context)
    {
        // The level is tested first, so an error does not touch Instance here. A context named
        // Menu turns "ready" into "Menu: ready".
        if (level == LogLevel.Error || logEnable) Current.Log.Write(level, context is null ? $"{message}" : $"{context.Name}: {message}");
    }
}
