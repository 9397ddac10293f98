using System.Runtime.InteropServices;

namespace Velmor.Game.Sound;

/// <summary>Reads the spectra that an analysing effect of a bus has last worked out.</summary>
public sealed unsafe class VuskSpectrumAnalyzer : IDisposable
{
    /// <summary>The engine is told no length, and writes as many values as its effect is set to.</summary>
    const int LongestSpectrum = 1024;

    readonly ulong heffect_;
    readonly int size;
    float* leftBuffer_;
    float* rightBuffer_;

    public VuskSpectrumAnalyzer(int spectrumSize, int busNumber, int effectSlotNumber)
    {
        API.vuskGetBusHandle(out var bus, busNumber);
        API.vuskGetBusEffectHandle(bus, out heffect_, effectSlotNumber);
        size = spectrumSize;
        var room = (nuint)Math.Max(size, LongestSpectrum);
        leftBuffer_ = (float*)NativeMemory.AllocZeroed(room, sizeof(float));
        rightBuffer_ = (float*)NativeMemory.AllocZeroed(room, sizeof(float));
    }

    /// <summary>Fills both arrays, which may be shorter than the spectrum.</summary>
    public void GetAnalysisResult(float[] left, float[] right)
    {
        ObjectDisposedException.ThrowIf(leftBuffer_ == null, this);
        API.vuskEffectGetAnalysisResult(heffect_, leftBuffer_, rightBuffer_);
        new Span<float>(leftBuffer_, size)[..left.Length].CopyTo(left);
        new Span<float>(rightBuffer_, size)[..right.Length].CopyTo(right);
    }

    public void Dispose()
    {
        NativeMemory.Free(leftBuffer_);
        NativeMemory.Free(rightBuffer_);
        leftBuffer_ = rightBuffer_ = null;
    }
}
