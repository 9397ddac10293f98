using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Emit;
using System.Text;
using System.Text.RegularExpressions;
using Velmor.Engine;

namespace Velmor.ContentBuilder;

/// <summary>
/// Fingerprints of content programs, each with all code of its assembly that it can reach, so that a change of one shape
/// makes only the bundles that use it anew. The makers that programs are handed don't count: they only pass things on.
/// </summary>
sealed class CodeFingerprints
{
    const BindingFlags Own =
        BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<int, OpCode> Codes =
        typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(c => (int)(ushort)c.Value);

    readonly ConcurrentDictionary<Type, ClassCode> classes = new();

    internal string Of(MethodInfo program)
    {
        var reached = new SortedDictionary<string, string>(StringComparer.Ordinal);
        var waiting = new Stack<Type>([Outermost(program.DeclaringType!)]);
        while (waiting.TryPop(out var type))
        {
            var code = classes.GetOrAdd(type, Read);
            if (!reached.TryAdd(type.FullName!, code.Fingerprint)) continue;
            foreach (var used in code.Uses) waiting.Push(used);
        }
        return Fingerprints.Of(Encoding.UTF8.GetBytes($"{program.Name} {string.Join(' ', reached)}"));
    }

    /// <summary>A fingerprint of one method alone.</summary>
    internal static string OfBody(MethodInfo method)
    {
        var text = new StringBuilder();
        Describe(method, method.GetMethodBody()!.GetILAsByteArray()!, text, []);
        return Fingerprints.Of(Encoding.UTF8.GetBytes(text.ToString()));
    }

    static ClassCode Read(Type type)
    {
        var (text, uses) = (new StringBuilder(), new HashSet<Type>());
        Describe(type, text, uses);
        return new(Fingerprints.Of(Encoding.UTF8.GetBytes(text.ToString())), uses);
    }

    static void Describe(Type type, StringBuilder text, HashSet<Type> uses)
    {
        text.Append('\n').Append(type.FullName);
        foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
        {
            text.Append('\n').Append(method);
            if (method.GetCustomAttribute<GeneratedRegexAttribute>() is { } regex) text.Append(regex.Pattern).Append(regex.Options);
            if (method.GetMethodBody() is { } body) Describe(method, body.GetILAsByteArray()!, text, uses);
        }
        foreach (var nested in type.GetNestedTypes(Own)) Describe(nested, text, uses);
    }

    static void Describe(MethodBase method, byte[] code, StringBuilder text, HashSet<Type> uses)
    {
        for (var at = 0; at < code.Length;)
        {
            var value = code[at] == 0xFE ? 0xFE00 | code[at + 1] : code[at];
            at += value > 0xFF ? 2 : 1;
            text.Append(value);
            var operand = Codes[value].OperandType;
            var length = LengthOf(operand, code, at);
            // Tokens are numbers that any other change of the assembly shifts: what they name is what counts.
            if (operand is OperandType.InlineString) text.Append(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
            else if (operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
                Describe(Resolve(method, BitConverter.ToInt32(code, at)), method, text, uses);
            else text.Append(Convert.ToHexString(code, at, length));
            at += length;
        }
    }

    static void Describe(MemberInfo? member, MethodBase user, StringBuilder text, HashSet<Type> uses)
    {
        // Names of classes that are made for a pattern differ in every folder and configuration. The pattern stands at its method.
        if (member?.DeclaringType?.Namespace == "System.Text.RegularExpressions.Generated") return;
        text.Append(member?.DeclaringType).Append(member);
        // A program may go through an enumeration, or write its names.
        foreach (var named in (member as MethodInfo)?.GetGenericArguments() ?? [member as Type ?? typeof(void)])
            if (named is { IsEnum: true, IsGenericParameter: false }) text.Append(TypeShapes.OfEnumeration(named));

        // Of a palette only the colours that are used count, so that a new one makes nothing anew.
        if (member is FieldInfo { IsStatic: true, IsInitOnly: true } field && field.FieldType == typeof(Color32))
            text.Append(field.GetValue(null));
        else if ((member as Type ?? member?.DeclaringType) is { } used && IsFollowed(used = Outermost(used), user)) uses.Add(used);
    }

    /// <summary>The compiler's own classes hold what belongs to all others; the names of their members say enough.</summary>
    static bool IsFollowed(Type type, MethodBase from) =>
        type.Assembly == from.Module.Assembly && !typeof(Maker).IsAssignableFrom(type) && !type.Name.StartsWith('<');

    static int LengthOf(OperandType operand, byte[] code, int at) => operand switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };

    static MemberInfo? Resolve(MethodBase method, int token) => method.Module.ResolveMember(token,
        method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null,
        method.IsGenericMethod ? method.GetGenericArguments() : null);

    static Type Outermost(Type type)
    {
        while (type.DeclaringType is { } outer) type = outer;
        return type.IsConstructedGenericType ? type.GetGenericTypeDefinition() : type;
    }

    sealed record ClassCode(string Fingerprint, HashSet<Type> Uses);
}
