/*
 * Describes one animation start as a 40-byte value that can be compared, hashed and printed. Init
 * replaces the whole struct, so a caller sets its own frames, speed or force mark after it, not
 * before. Equality and hash cover the same ten fields, and a new field has to join both.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Velmor.Boundary.Core;

/// <summary>The start of an animation.</summary>
[StructLayout(LayoutKind.Explicit, Size = 40)]
public struct StartAnimationParam : IEquatable<StartAnimationParam>
{
    [FieldOffset(0)] public int bufferId;
    [FieldOffset(4)] public int isForce; // non-zero: restart even if already playing
    [FieldOffset(8)] public int interpMode; // blend mode
    [FieldOffset(12)] public int interpFrame; // blend length
    /// <summary>
    /// Init puts -1 here, in endFrame and in interpFrame, so a plain default struct, with 0 in
    /// them, is a different request.
    /// </summary>
    [FieldOffset(16)] public int startFrame;
    [FieldOffset(20)] public int endFrame;
    [FieldOffset(24)] public int totalFrame;
    [FieldOffset(28)] public int loop;
    /// <summary>
    /// Compared exactly, without a tolerance; a NaN makes Equals false even against a copy of the
    /// same value.
    /// </summary>
    [FieldOffset(32)] public float speed;
    [FieldOffset(36)] public int isLocal; // non-zero: started locally, not from the network

    /// <summary>A request for the whole clip of a buffer, looped, at normal speed.</summary>
    public void Init(int buffer) => this = new()
    {
        bufferId = buffer,
        interpFrame = -1,
        startFrame = -1,
        endFrame = -1,
        loop = 1,
        speed = 1,
    };

    /// <inheritdoc/>
    public readonly bool Equals(StartAnimationParam other) =>
        bufferId == other.bufferId && isForce == other.isForce && interpMode == other.interpMode
        && interpFrame == other.interpFrame && startFrame == other.startFrame && endFrame == other.endFrame
        && totalFrame == other.totalFrame && loop == other.loop && speed == other.speed && isLocal == other.isLocal;

    /// <inheritdoc/>
    public override readonly bool Equals(object? obj) => obj is StartAnimationParam other && Equals(other);

    /// <inheritdoc/>
    public override readonly int GetHashCode() =>
        bufferId ^ isForce ^ interpMode ^ interpFrame ^ startFrame ^ endFrame ^ totalFrame ^ loop ^ isLocal ^ speed.GetHashCode();

    /// <inheritdoc/>
    public override readonly string ToString() => string.Create(
        CultureInfo.InvariantCulture,
        $"buffer: {bufferId}, start: {startFrame}, end: {endFrame}, force: {Flag(isForce)}, interpMode: {interpMode}, "
        + $"interpFrame:{interpFrame}, totalFrame:{totalFrame}, loop:{loop}, speed: {speed}, local: {Flag(isLocal)}");

    /// <summary>
    /// Prints any non-zero value as true, so requests with isForce 1 and 2 read alike in the text
    /// although Equals tells them apart.
    /// </summary>
    static string Flag(int value) => value != 0 ? "true" : "false";
}
