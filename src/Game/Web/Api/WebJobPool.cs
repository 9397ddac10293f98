namespace Velmor.Game.Web;

/// <summary>The jobs that have not ended, by their ids, and the order in which those that wait go out.</summary>
sealed class WebJobPool
{
    readonly List<WebRequestJobContainer?> slots = [];
    readonly Queue<int> freeIds = [];
    readonly List<WebRequestJobContainer> queue = [];

    public WebRequestJobContainer? Head => queue.Count > 0 ? queue[0] : null;

    public WebRequestJobContainer? Find(int id) => id >= 0 && id < slots.Count ? slots[id] : null;

    /// <summary>A copy, since those who hear of one job may add and end others.</summary>
    public List<WebRequestJobContainer> All() => [.. slots.OfType<WebRequestJobContainer>()];

    public void Add(WebRequestJobContainer job)
    {
        if (!freeIds.TryDequeue(out var id))
        {
            id = slots.Count;
            slots.Add(null);
        }
        slots[id] = job;
        job.Id = id;
    }

    public void Enqueue(WebRequestJobContainer job) => queue.Insert(queue.FindLastIndex(other => Rank(other) <= Rank(job)) + 1, job);

    public void Start(WebRequestJobContainer job)
    {
        queue.Remove(job);
        job.State = WebRequestJobContainer.Phase.Running;
    }

    public void End(WebRequestJobContainer job)
    {
        if (job.IsDown) return;
        queue.Remove(job);
        slots[job.Id] = null;
        freeIds.Enqueue(job.Id);
        job.Id = WebRequestJobContainer.NoId;
        job.State = WebRequestJobContainer.Phase.Ended;
    }

    /// <summary>The sign-in passes those that wait for it, and a resend passes those that were sent after it.</summary>
    static int Rank(WebRequestJobContainer job) => job.IsNotNeedSession ? 0 : job.IsRetry ? 1 : 2;
}
