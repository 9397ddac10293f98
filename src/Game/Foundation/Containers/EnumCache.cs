namespace Velmor.Game.Foundation;

/// <summary>Names and numbers of an enumeration, looked up without making garbage.</summary>
public static class EnumCache<T> where T : struct, Enum
{
    static readonly Dictionary<T, (string Name, int Value)> Members =
        Enum.GetValues<T>().Distinct().ToDictionary(m => m, m => (m.ToString(), (int)Convert.ToInt64(m)));

    public static int Count => Members.Count;

    public static int MinValue { get; } = Members.Values.Min(m => m.Value);

    public static int MaxValue { get; } = Members.Values.Max(m => m.Value);

    public static string Name(T arg) => Members[arg].Name;

    public static int Integer(T arg) => Members[arg].Value;

    /// <summary>The number of the member with exactly this name.</summary>
    public static bool TryGetIntValue(string keyName, out int result)
    {
        foreach (var (name, value) in Members.Values)
            if (name == keyName)
            {
                result = value;
                return true;
            }
        result = 0;
        return false;
    }
}
