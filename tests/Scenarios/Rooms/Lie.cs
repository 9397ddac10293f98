using System.Numerics;
using Velmor.Game.Sync;
using Velmor.Net.Client.Core;

namespace Velmor.Scenarios.Rooms;

/// <summary>Makes up a value of any type that a call can carry.</summary>
/// <param name="Code">For what tells a kind: enumerations, bytes and shorts; also the length of arrays.</param>
/// <param name="Number">For all other whole numbers; with the lowest, records and arrays are missing.</param>
sealed record Lie(int Code, int Number, float Fraction)
{
    int turn;

    /// <summary>Are named in turn.</summary>
    public ObjUID[] Objects { get; init; } = [];

    public UID? Member { get; init; }

    public object? As(Type type) => (Nullable.GetUnderlyingType(type) ?? type) switch
    {
        { IsEnum: true } => Enum.ToObject(type, Code),
        { IsClass: true } when Number == int.MinValue => null,
        _ when type == typeof(byte) => (byte)Code,
        _ when type == typeof(short) => (short)Code,
        _ when type == typeof(ushort) => (ushort)Number,
        _ when type == typeof(int) => Number,
        _ when type == typeof(long) => (long)Number,
        _ when type == typeof(bool) => Code % 2 != 0,
        _ when type == typeof(float) => Fraction,
        _ when type == typeof(string) => "river_0",
        _ when type == typeof(object) => null,
        _ when type == typeof(Vector3) => new Vector3(Fraction),
        _ when type == typeof(Quaternion) => Quaternion.CreateFromYawPitchRoll(Fraction, 0, 0),
        _ when type == typeof(ObjUID) => Objects[turn++ % Objects.Length],
        _ when type == typeof(UID) => Member,
        _ when type == typeof(List<int>) => new List<int>((int[])Row(typeof(int))),
        { IsArray: true } => Row(type.GetElementType()!),
        var record => Filled(record),
    };

    Array Row(Type element)
    {
        const int Long = 600, Short = 5;
        var row = Array.CreateInstance(element, Math.Clamp(Code, 0, element.IsPrimitive ? Long : Short));
        for (var i = 0; i < row.Length; i++) row.SetValue(As(element), i);
        return row;
    }

    // Arrays that lie inside a record stay empty.
    object? Filled(Type type)
    {
        var record = Activator.CreateInstance(type);
        foreach (var field in type.GetFields().Where(field => field is { IsStatic: false }))
            if (field.FieldType is not { IsGenericType: true, IsValueType: true }) field.SetValue(record, As(field.FieldType));
        return record;
    }
}
