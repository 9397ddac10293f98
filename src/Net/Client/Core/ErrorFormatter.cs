using System.ComponentModel;
using System.Reflection;

namespace Velmor.Net.Client.Core;

/// <summary>Names a family of failures. It answers null for numbers of others.</summary>
public interface IErrorFormatter
{
    /// <summary>The name of a failure.</summary>
    string? GetErrorCodeName(int code);

    /// <summary>A failure in plain words.</summary>
    string? GetErrorDescription(int code);
}

/// <summary>Names the failures that an enumeration lists with their descriptions.</summary>
public sealed class ErrorFormatter<T> : IErrorFormatter
    where T : struct, Enum
{
    public string? GetErrorCodeName(int code) => Enum.GetName(typeof(T), code) is { } name ? $"{typeof(T).Name}.{name}" : null;

    public string? GetErrorDescription(int code) =>
        Enum.GetName(typeof(T), code) is { } name
            ? typeof(T).GetField(name)!.GetCustomAttribute<DescriptionAttribute>()?.Description
            : null;
}
