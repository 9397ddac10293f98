using System.Collections;
using System.Runtime.InteropServices;
using Velmor.Boundary;
using Velmor.Boundary.Core;
using Velmor.Game;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Foundation;
using Velmor.Game.Save;
using Velmor.Game.Session;
using Velmor.Game.Tests.Foundation;
using Velmor.Game.Web;
using Velmor.Orvel;

namespace Velmor.Game.Tests.Save;

/// <summary>A run with the real core, the application, the web client, and a store that has created its file.</summary>
public abstract unsafe class SaveRun : TestRun
{
    protected SaveRun()
    {
        Run.Current.Get<NativeLibraries>().Register(OrvelLibrary.Name, OrvelLibrary.Find);
        Application = Controller.Add<ApplicationController>();
        Looks = [.. Enumerable.Range(0, SaveDataConst.ImitationCount).Reverse().Select(id => new ImitationInfo { ID = id, Val = 2000 })];
        Controller.Add<OrvelEngine>();
        Controller.Add<ApiController>();
        Controller.Add<WebDataController>();
        Controller.Add<ApiSequenceController>();
        Controller.Add<NetworkController>();
        Controller.Add<MasterDataManager>().imitationInfoAsset = new() { ImitationInfoList = Looks };
        Frames(1);
        Store = Open();
        Complete(Store.CreateSaveFile());
        Complaints.Clear();
    }

    protected ApplicationController Application { get; }

    /// <summary>In the opposite order of their ids.</summary>
    protected ImitationInfo[] Looks { get; }

    protected SaveManager Store { get; }

    protected SaveFolder Folder => World.Get<SaveFolder>();

    protected SaveLoadErrCode Code => (SaveLoadErrCode)Store.GetLastErrorCode();

    protected static ref CGameWork Game => ref *GameProxy.gameWork;

    protected static ref CaravanWork Member(int index) => ref *QuendPluginIF.Orvel_GetCaravanWorkPtr(index);

    protected static long[] Globals()
    {
        var words = new long[SaveDataConst.ORVEL_GLOBAL_MAX];
        QuendPluginIF.Orvel_ReadGlobalTBL(words);
        return words;
    }

    /// <summary>Fills all that a slot can hold with noise; places in tables stay within them.</summary>
    protected static void Scramble(int seed)
    {
        var random = new Random(seed);
        random.NextBytes(MemoryMarshal.AsBytes(new Span<CGameWork>(ref Game)));
        Game.m_year = random.Next();
        foreach (ref var seat in Game.m_player_top[..]) seat = random.Next(SaveDataConst.CARAVAN_MAX);
        for (var index = 0; index < SaveDataConst.CARAVAN_DAT_MAX; index++)
        {
            ref var member = ref Member(index);
            random.NextBytes(MemoryMarshal.AsBytes(new Span<CaravanWork>(ref member)));
            (member.m_job, member.m_family, member.m_sex) = (random.Next(8), (ushort)random.Next(4), (ushort)random.Next(2));
            foreach (ref var item in member.m_equipPos_array[..]) item = (short)random.Next(OrvelConstValue.ITEM_PACK_MAX);
            foreach (ref var item in member.m_comlist_array[..]) item = (short)random.Next(OrvelConstValue.ITEM_PACK_MAX);
            foreach (ref var item in member.m_item_array[..]) item = (short)random.Next(OrvelConstValue.ITEM_PACK_MAX);
        }
        var noise = new byte[SaveDataConst.ORVEL_GLOBAL_MAX * sizeof(long)];
        random.NextBytes(noise);
        QuendPluginIF.Orvel_WriteGlobalTBL(MemoryMarshal.Cast<byte, long>(noise));
        QuendPluginIF.Orvel_WriteBitSpawnTBL(MemoryMarshal.Cast<byte, long>(noise.AsSpan(8)));
        QuendPluginIF.Orvel_WriteBeforeScriptName(noise.AsSpan(16));
        QuendPluginIF.Orvel_ApplyZibFurTexture(MemoryMarshal.Cast<byte, ushort>(noise.AsSpan(24)));
    }

    /// <summary>Another store, which has read the file.</summary>
    protected SaveManager Open(SaveLoadMode mode = SaveLoadMode.Normal)
    {
        var store = new SaveManager(mode);
        Complete(store.InitSaveManager(false));
        return store;
    }

    protected void Complete(IEnumerator steps)
    {
        var routine = World.Routines.Start(steps);
        for (var frame = 0; frame < 100 && !routine.IsDone; frame++) Frames(1);
        Assert.True(routine.IsDone && !routine.HasFailed, string.Join('\n', Complaints));
    }
}
