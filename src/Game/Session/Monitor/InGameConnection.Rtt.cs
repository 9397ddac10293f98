using Velmor.Engine;

namespace Velmor.Game.Session;

partial class InGameConnection
{
    /// <summary>Measures how long the room server takes to accept a relayed call, one probe at a time.</summary>
    internal sealed class Rtt(Clock clock, Log log)
    {
        const double MinInterval = 1;
        const int TimeoutFrames = 120;
        const int maxRetryCount = 5;

        readonly List<RttRequest> requestList = [];
        State state;
        double rtt;
        double? lastSendTime;
        int retriedCount;

        enum State
        {
            Idle,
            Sending,
            Responsed,
            Fatal,
        }

        /// <summary>A probe was refused, or too many in a row went unanswered.</summary>
        public bool IsDead => state == State.Fatal;

        /// <summary>Too many in a row went unanswered.</summary>
        public bool IsUnanswered => retriedCount >= maxRetryCount;

        /// <summary>The latest round trip in seconds. No further probe is made before a fresh one has been taken.</summary>
        public double Take()
        {
            if (state == State.Responsed) state = State.Idle;
            return rtt;
        }

        /// <summary>The probe that is to be sent now, if it is time for one.</summary>
        public RttRequest? TryBegin()
        {
            if (state != State.Idle || clock.RealTime - lastSendTime < MinInterval) return null;
            lastSendTime = clock.RealTime;
            state = State.Sending;
            requestList.Add(new(this, clock.RealTime, clock.Frame + TimeoutFrames));
            return requestList[^1];
        }

        public void CheckTimeout()
        {
            if (requestList is not [var oldest, ..] || clock.Frame < oldest.LastFrame) return;
            requestList.Clear();
            log.Info($"RTT: RttRequest: Timeouted ({oldest.StartTime})");
            log.Info("RTT: timeout");
            state = ++retriedCount >= maxRetryCount ? State.Fatal : State.Idle;
            log.Info(IsDead ? "RTT: retry over" : $"RTT: retry ({retriedCount})");
        }

        /// <summary>Probes that are under way stay so.</summary>
        public void Clear()
        {
            rtt = 0;
            retriedCount = 0;
            state = State.Idle;
        }

        void OnAccepted(RttRequest probe)
        {
            if (!requestList.Remove(probe)) return;
            retriedCount = 0;
            if (state != State.Sending) return;
            state = State.Responsed;
            rtt = clock.RealTime - probe.StartTime;
        }

        void OnRefused(RttRequest probe)
        {
            if (requestList.Remove(probe)) state = State.Fatal;
        }

        /// <summary>One probe. Once it has been given up, its answer counts for nothing.</summary>
        public sealed class RttRequest(Rtt owner, double startTime, int lastFrame)
        {
            public double StartTime => startTime;

            public int LastFrame => lastFrame;

            public void Accept() => owner.OnAccepted(this);

            public void Refuse() => owner.OnRefused(this);
        }
    }
}
