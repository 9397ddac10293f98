/*
 * Keeps a table of sixteen stopwatches for the current run and writes the log line for loading
 * times. BeginGlobalMeasure puts a stopwatch into a numbered slot or starts the one already there;
 * EndGlobalMeasure and PrintGlobalMeasure check the number and log an error for a bad or unused
 * one. Log doesn't touch the slots: it is handed a finished duration and formats it in the run's
 * shared builder.
 */
using System.Globalization;
using System.Text;
using Velmor.Boundary;
using Velmor.Game.Foundation;

namespace Velmor.Game.Debug;

/// <summary>Sixteen stopwatches for what takes several frames, and the line by which a time of loading is logged.</summary>
public static class MultiFrameProfiler
{
    const int Slots = 16;

    public enum SampleCategory
    {
        Load = 1,
        Cache = 2,
        Stage = 3,
        Actor = 4,
        UI = 5,
        Texture = 6,
        Effect = 7,
        Orvel = 8,
        StopWatch = 9,
    }

    static StopWatch?[] measures => Run.Current.Get<Shared>().Measures;

    /// <summary>
    /// Take the text out with ToString before the next CreateString, which clears this same
    /// builder.
    /// </summary>
    static StringBuilder sb => Run.Current.Get<Shared>().Builder;

    public static void BeginGlobalMeasure(int id, string name)
    {
        if (!IsSlot(id)) return;
        // A slot keeps its first stopwatch, so a later call with another name still runs under the
        // first one.
        if (measures[id] is { } watch) watch.Begin();
        else measures[id] = StopWatch.Begin(SampleCategory.StopWatch, name);
    }

    /// <summary>Only tells of a wrong number: the stopwatch runs on.</summary>
    public static void EndGlobalMeasure(int id) => CheckUsed(id);

    /// <inheritdoc cref="EndGlobalMeasure"/>
    public static void PrintGlobalMeasure(int id) => CheckUsed(id);

    /// <summary>
    /// For "Stage", "A01" and 1.5 the line reads "LoadTime: [Stage] A01  1.50000", with a decimal
    /// point in every culture.
    /// </summary>
    public static void Log(string identifier, string dataName, float loadDuration) =>
        Current.Log.Info(CreateString("LoadTime: [")
            .Append(CultureInfo.InvariantCulture, $"{identifier}] {dataName}  {loadDuration:F5}").ToString());

    /// <summary>Begins a line in the one builder that all lines share.</summary>
    public static StringBuilder CreateString(string text) => sb.Clear().Append(text);

    /// <summary>
    /// Enum.GetName gives null for a value without a member, so a category of 0 becomes "None".
    /// </summary>
    public static string AsString(SampleCategory category) =>
        category == SampleCategory.Texture ? "Tex" : Enum.GetName(category) ?? "None";

    static bool IsSlot(int id)
    {
        if (id is < 0 or >= Slots) Current.Log.Error($"無効なStopWatch番号です {id}");
        return id is >= 0 and < Slots;
    }

    static void CheckUsed(int id)
    {
        if (IsSlot(id) && measures[id] is null) Current.Log.Error($"未使用のStopWatch番号です {id}");
    }

    public sealed class StopWatch(SampleCategory identifier, string name)
    {
        public string name { get; } = name;

        public SampleCategory identifier { get; } = identifier;

        /// <summary>Real seconds since the start of the run.</summary>
        public float startTime { get; private set; }

        public bool enable { get; private set; }

        public static StopWatch Begin(SampleCategory identifier, string name)
        {
            var watch = new StopWatch(identifier, name);
            watch.Begin();
            return watch;
        }

        public void Begin()
        {
            // A running stopwatch keeps its start time; a new one is taken only after End.
            if (!enable) (startTime, enable) = ((float)Current.Clock.RealTime, true);
        }

        public void End() => enable = false;

        public void PrintLog(bool doReset)
        {
            if (!enable) Current.Log.Warning($"Stopwatch <{name}> は計測に利用していません");
            else if (doReset) End();
        }
    }

    sealed class Shared
    {
        internal readonly StopWatch?[] Measures = new StopWatch?[Slots];
        internal readonly StringBuilder Builder = new(128);
    }
}
