using Velmor.Boundary.Core;
using Velmor.Engine;

namespace Velmor.Game.Actors;

// A request waits in the queue, is worked on, waits for its callback, and is used again.
partial class CharacterFactory
{
    readonly Queue<CreateCharacterParam> requestQueue = [];
    readonly Queue<CreateCharacterParam> callbackQueue = [];
    readonly Queue<CreateCharacterParam> freeQueue = [];
    CreateCharacterParam? currentQueue;
    long currentId = 1;

    /// <summary>Answers the request's id, which is never 0. The request is used again right after its callback.</summary>
    public long RegistCreateCharacter(in LoadModelParam lp, List<LoadAnimParam>? rows, Action<SceneObject, CreateCharacterParam>? callback)
    {
        if (!freeQueue.TryDequeue(out var request)) request = new CreateCharacterParam();
        request.Fill(currentId++, lp, rows, callback);
        if (currentId == long.MaxValue) currentId = 1;
        requestQueue.Enqueue(request);
        return request.queueId;
    }

    /// <summary>The same for a model without clips and voice.</summary>
    public long RegistCreateCharacter(ModelType type, int characterId, int textureId, int objHandle, nint cppIdAddress,
        Action<SceneObject, CreateCharacterParam>? callback)
    {
        var record = new LoadModelParam
        {
            type = (int)type, characterId = characterId, textureId = textureId, objHandle = objHandle,
            idAddress = cppIdAddress, voiceType = -1,
        };
        return RegistCreateCharacter(record, null, callback);
    }

    /// <summary>True once the callback has run, and for an id that is cancelled or unknown.</summary>
    public bool IsCreateCharacterCompleted(long id) => FindRequest(id, static request => request.queueId) is null;

    public bool IsAllCreateCharacterCompleted() => currentQueue is null && requestQueue.Count == 0 && callbackQueue.Count == 0;

    public void CancelCreate(long id) => FindRequest(id, static request => request.queueId)?.isCanceled = true;

    /// <summary>Cancels the first request for an object of the core.</summary>
    public void CancelCreationByHandle(int handle) =>
        FindRequest(handle, static request => request.isCanceled ? long.MinValue : request.objHandle)?.isCanceled = true;

    public void CancelAllProcess()
    {
        foreach (var request in callbackQueue.Concat(requestQueue)) request.isCanceled = true;
        currentQueue?.isCanceled = true;
        loadModelAssetQueue.Clear();
        World.Log.Info("[CharacterFactory] All Process Cancelled.");
    }

    CreateCharacterParam? FindRequest(long wanted, Func<CreateCharacterParam, long> key)
    {
        if (currentQueue is not null && key(currentQueue) == wanted) return currentQueue;
        foreach (var request in requestQueue)
            if (key(request) == wanted) return request;
        foreach (var request in callbackQueue)
            if (key(request) == wanted) return request;
        return null;
    }

    void Deliver(CreateCharacterParam request)
    {
        if (request.isCanceled || !request.go.Exists())
        {
            CancelProcess(request);
            return;
        }
        request.go.Active = true;
        request.go.Get<DynamicAnimationController>()?.SetGroundHitBitPtr(request.groundHitBitPtr);
        try
        {
            request.callback?.Invoke(request.go, request);
        }
        finally
        {
            ReleaseQueue(request);
        }
    }

    void CancelProcess(CreateCharacterParam request)
    {
        request.go?.Destroy();
        ReleaseQueue(request);
    }

    void ReleaseQueue(CreateCharacterParam request)
    {
        request.Reset();
        freeQueue.Enqueue(request);
    }

    /// <summary>What callers derive the data of their callbacks from.</summary>
    public class CreateCallbackParam;

    /// <summary>One request for a model.</summary>
    public sealed class CreateCharacterParam
    {
        LoadModelParam record;

        public long queueId { get; private set; }

        public ModelType type => (ModelType)record.type;

        public int characterId => record.characterId;

        public int textureId => record.textureId;

        public int voiceId => record.voiceType;

        public int objHandle => record.objHandle;

        /// <summary>Where the core wants the id of the finished model; 0 for nowhere.</summary>
        public nint idAddress => record.idAddress;

        public nint groundHitBitPtr => record.groundHitBitPtr;

        public LoadModelFlags flags => record.flags;

        /// <summary>The clips for the model's slots.</summary>
        public List<LoadAnimParam> loadAnimParams { get; } = [];

        public Action<SceneObject, CreateCharacterParam>? callback { get; private set; }

        public bool isCanceled { get; internal set; }

        /// <summary>The model, once it is made.</summary>
        public SceneObject? go { get; internal set; }

        internal void Fill(long id, in LoadModelParam wanted, List<LoadAnimParam>? rows, Action<SceneObject, CreateCharacterParam>? done)
        {
            queueId = id;
            record = wanted;
            callback = done;
            if (rows is not null) loadAnimParams.AddRange(rows);
        }

        internal void Reset()
        {
            record = new LoadModelParam { type = (int)ModelType.MODEL_NONE, characterId = -1, objHandle = -1 };
            queueId = 0;
            callback = null;
            isCanceled = false;
            go = null;
            loadAnimParams.Clear();
        }
    }
}
