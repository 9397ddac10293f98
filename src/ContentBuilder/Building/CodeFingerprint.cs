/*
 * Turns a content program into 16 hex digits by walking the IL of its own type and of the types in
 * the same assembly that this IL refers to. Reach queues a type once, Describe writes its methods
 * and nested types into one text, and Read decodes each body and passes the types it meets back to
 * Reach. These local functions share seen, waiting and text; the hash is taken when the queue is
 * empty.
 */
using System.Reflection;
using System.Reflection.Emit;
using System.Security.Cryptography;
using System.Text;

namespace Velmor.ContentBuilder;

/// <summary>
/// A fingerprint of a content program with all code of this assembly that it can reach, so that a change of one shape makes
/// only the bundles that use it anew.
/// </summary>
static class CodeFingerprint
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>
    /// OpCode.Value is a signed short, so two-byte codes are negative; going through ushort makes
    /// ceq 0xFE01, the key that Read puts together.
    /// </summary>
    static readonly Dictionary<int, OpCode> Codes = typeof(OpCodes).GetFields().Select(f => (OpCode)f.GetValue(null)!).ToDictionary(c => (int)(ushort)c.Value);

    internal static string Of(MethodInfo program)
    {
        var seen = new HashSet<Type>();
        var waiting = new Queue<Type>();
        var text = new StringBuilder(program.Name);
        Reach(program.DeclaringType!);
        while (waiting.TryDequeue(out var type)) Describe(type);
        return Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..16];

        void Reach(Type? type)
        {
            while (type is { DeclaringType: { } outer }) type = outer;
            // Only outermost types are queued, since Describe goes down into nested ones itself.
            // Types of other assemblies stop here: their members count by name, not by body.
            if (type?.Assembly == program.Module.Assembly && seen.Add(type)) waiting.Enqueue(type);
        }

        void Describe(Type type)
        {
            text.Append('\n').Append(type.FullName);
            foreach (var method in type.GetMembers(Own).OfType<MethodBase>())
            {
                text.Append('\n').Append(method);
                if (method.GetMethodBody() is { } body) Read(method, body.GetILAsByteArray()!);
            }
            foreach (var nested in type.GetNestedTypes(Own)) Describe(nested);
        }

        void Read(MethodBase method, byte[] code)
        {
            for (var at = 0; at < code.Length;)
            {
                var value = code[at] == 0xFE ? 0xFE00 | code[at + 1] : code[at];
                at += value > 0xFF ? 2 : 1;
                var operand = Codes[value].OperandType;
                // Operand sizes must be exact, or the next opcode is read from the wrong byte. A
                // switch holds a count and that many 4-byte targets: three targets make 4 + 4 * 3
                // = 16.
                var length = operand switch
                {
                    OperandType.InlineNone => 0,
                    OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                    OperandType.InlineVar => 2,
                    OperandType.InlineI8 or OperandType.InlineR => 8,
                    OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
                    _ => 4,
                };
                text.Append(value);
                // Tokens are numbers that any other change of the assembly shifts: what they name is what counts.
                if (operand is OperandType.InlineString) text.Append(method.Module.ResolveString(BitConverter.ToInt32(code, at)));
                else if (operand is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
                {
                    var member = Resolve(method, BitConverter.ToInt32(code, at));
                    text.Append(member?.DeclaringType).Append(member);
                    Reach(member as Type ?? member?.DeclaringType);
                }
                else text.Append(Convert.ToHexString(code, at, length));
                at += length;
            }
        }
    }

    /// <summary>
    /// Tokens inside generic code may refer to type parameters, which resolve only with the generic
    /// arguments of the enclosing type and method.
    /// </summary>
    static MemberInfo? Resolve(MethodBase method, int token) => method.Module.ResolveMember(token,
        method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null,
        method.IsGenericMethod ? method.GetGenericArguments() : null);
}
