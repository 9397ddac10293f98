namespace Velmor.Game.Session;

partial class InGameConnection
{
    /// <summary>Judges the means of the last ten samples of round trip and frame count. Before ten are there, all is well.</summary>
    internal sealed class FrameData(LinkLimits limits, double startTime, int lastFrame)
    {
        const int SampleCount = 10;

        readonly int[] rttHistory = new int[SampleCount];
        readonly int[] frameHistory = new int[SampleCount];
        int samples;
        int avgRtt;
        int avgFps;

        // Since when each has been bad.
        double? delayedRtt;
        double? delayedFps;

        /// <summary>One of the two has been bad for half its time. It stays so until both are well.</summary>
        public bool IsDelay { get; private set; }

        public bool IsTimeout { get; private set; }

        /// <summary>Forgets all samples.</summary>
        public void Restart(double now, int frame)
        {
            (startTime, lastFrame) = (now, frame);
            samples = avgRtt = avgFps = 0;
            delayedRtt = delayedFps = null;
            IsDelay = IsTimeout = false;
        }

        public bool IsSampleDue(double now) => now - startTime >= limits.checkInterval;

        public void AddSample(double now, int frame, int rtt)
        {
            rttHistory[samples % SampleCount] = rtt;
            frameHistory[samples % SampleCount] = frame - lastFrame;
            (startTime, lastFrame) = (now, frame);
            if (++samples < SampleCount) return;
            avgRtt = (int)rttHistory.Average();
            avgFps = (int)frameHistory.Average();
        }

        public void CheckDelay(double now)
        {
            var isRttBad = delayedRtt is null ? avgRtt >= limits.pingLimit : avgRtt > limits.pingTolerance;
            var isFpsBad = delayedFps is null ? avgFps != 0 && avgFps <= limits.fpsLimit : avgFps < limits.fpsTolerance;
            delayedRtt = isRttBad ? delayedRtt ?? now : null;
            delayedFps = isFpsBad ? delayedFps ?? now : null;

            var usedUp = Math.Max((now - delayedRtt) / limits.timeWithoutSyncRtt ?? 0, (now - delayedFps) / limits.timeWithoutSync ?? 0);
            IsDelay = (isRttBad || isFpsBad) && (IsDelay || usedUp >= 0.5);
            IsTimeout = (isRttBad || isFpsBad) && (IsTimeout || usedUp >= 1);
        }
    }
}
