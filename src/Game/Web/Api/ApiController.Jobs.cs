using Velmor.Engine;

namespace Velmor.Game.Web;

// A job's way from the send through the queue to its transfer. Each job ends before its one report, so listeners may send again.
partial class ApiController
{
    readonly WebJobPool jobs = new();
    readonly List<(WebRequestJobContainer Job, IWebTransfer Transfer)> transfers = [];

    /// <summary>The sequence id with which the latest transfer began; null once any transfer has ended.</summary>
    string? sendSeqId;

    // A heartbeat's answer clears the mark, but the chain of sequence ids still waits for its own.
    public bool IsDown => sendSeqId != NextSeqId && !transfers.Exists(static sent => sent.Job.Api.IsSequential);

    /// <summary>The id of the job, or -1 when it was refused or merged into one that waits.</summary>
    public int Send(WebApiRequest request, bool notNeedSession)
    {
        var job = new WebRequestJobContainer(request, request.Body?.Clone(), notNeedSession);
        if (IsWithoutServices) NetworkService = false;
        if (!NetworkService) ReportClosed(job);
        else if (Attach(job) && CheckSingleRequest(job)) Place(job);
        return job.Id;
    }

    public IWebApiResult? GetRequestJob(int jobId) => jobs.Find(jobId);

    public bool CancelRequest(int jobId, bool force) => jobs.Find(jobId) is { IsRetry: false } job && Cancel(job, force);

    public void AllCancelRequest(bool force)
    {
        foreach (var job in jobs.All()) Cancel(job, force);
    }

    /// <summary>Those of one action, except the ones that wait to be sent again.</summary>
    public void AllCancelRequest(WebApiRequest request, bool force)
    {
        foreach (var job in jobs.All().Where(job => job.Api == request && !job.IsRetry)) Cancel(job, force);
    }

    bool Attach(WebRequestJobContainer job)
    {
        jobs.Add(job);
        job.Since = Now;
        var status = job.Api.OnRequest?.Invoke(job) ?? RequestStatus.NoError;
        if (status == RequestStatus.NoError) return true;

        jobs.End(job);
        if (status == RequestStatus.AbortToError) ResponseUserError(job, job.Code);
        else if (status == RequestStatus.AbortToCancel) ReportCancel(job);
        else if (status == RequestStatus.AbortToTimeout) ResponseTimeoutMessage(job);
        else ReportClosed(job);
        return false;
    }

    /// <summary>False when a waiting job of the same action goes out in its place.</summary>
    bool CheckSingleRequest(WebRequestJobContainer job)
    {
        var rule = job.Api.SingleRequest;
        if (rule == SingleRequestType.None) return true;
        var waiting = jobs.All().Find(other => other != job && other.Api == job.Api && !other.IsRetry && !other.IsRuning);
        if (waiting is null) return true;

        jobs.End(job);
        if (rule == SingleRequestType.Lock) ReportCancel(job);
        if (rule == SingleRequestType.Override) ReportCancel(waiting);
        if (rule is SingleRequestType.Override or SingleRequestType.OverrideNoneError) waiting.TakeOver(job);
        return false;
    }

    void Place(WebRequestJobContainer job)
    {
        var hasTurn = !job.Api.IsSequential || (IsDown && jobs.Head is null);
        if (hasTurn && CanGoOut(job) && NetworkEnable) Post(job);
        else jobs.Enqueue(job);
        if (!IsLogined && !job.IsNotNeedSession) NetworkManager.Sequencer?.Login(NetworkManager.AccountToken);
    }

    // While the services are looked for again, the last address may be that of a server that has died.
    bool CanGoOut(WebRequestJobContainer job) =>
        (IsLogined || job.IsNotNeedSession) && BaseUrl.Length > 0 && ServiceSearch.Of(World).IsDone;

    void Retry(WebRequestJobContainer failed)
    {
        var job = failed.Again();
        if (!NetworkService || !UserActivate) ReportClosed(job);
        else if (Attach(job)) jobs.Enqueue(job);
    }

    bool Cancel(WebRequestJobContainer job, bool force)
    {
        if (job.IsDown || (job.IsRuning && !force)) return false;
        var isReportedByTransfer = job.IsRuning;
        jobs.End(job);
        if (!isReportedByTransfer) ReportCancel(job);
        return true;
    }

    void ServeQueue()
    {
        while (!NetworkService && jobs.Head is { } stranded)
        {
            jobs.End(stranded);
            ReportClosed(stranded);
        }
        if (jobs.Head is not { } job || !IsDown) return;
        if (job.CheckTimeout())
        {
            jobs.End(job);
            ResponseTimeoutMessage(job);
        }
        else if (CanGoOut(job))
        {
            Post(job);
        }
    }

    void Post(WebRequestJobContainer job)
    {
        jobs.Start(job);
        job.Since = Now;
        job.SentToken = job.Api.DebugToken ?? SessionToken;
        sendSeqId = NextSeqId;
        var envelope = new WebEnvelope(job.SentToken, NextSeqId, job.Message, WebEnvelope.CreateDigestKey());
        var transport = World.GetOrAdd<IWebTransport>(static world => new HttpTransport(world.Get<HttpService>()));
        transfers.Add((job, transport.Post(AddressOf(job), envelope)));
    }

    void ServeTransfers()
    {
        // Listeners may send new requests from here; those are added at the end and served in the next frame.
        var index = 0;
        for (var left = transfers.Count; left > 0; left--)
        {
            var (job, transfer) = transfers[index];
            var reply = job.IsDown ? null : transfer.Reply;
            if (reply is null && !job.IsDown && !job.CheckTimeout())
            {
                index++;
                continue;
            }
            transfers.RemoveAt(index);
            if (reply is null) transfer.Abort();
            Finish(job, reply);
        }
    }

    void Finish(WebRequestJobContainer job, WebReply? reply)
    {
        var wasCancelled = job.IsDown;
        jobs.End(job);
        sendSeqId = null;
        if (wasCancelled) ReportCancel(job);
        else if (reply is null) ResponseTimeoutMessage(job);
        else Result(job, reply);
    }

    static string AddressOf(WebRequestJobContainer job) => BaseUrl + job.Api.Action;
}
