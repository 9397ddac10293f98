using System.Globalization;
using System.Text;
using Velmor.Boundary.Core;
using Velmor.Game.CoreBridge;

namespace Velmor.Game.Tests.CoreBridge;

public sealed unsafe class CallbackTests : CoreTest
{
    readonly List<string> heard = [];

    [Fact]
    public void Arguments_and_answers_pass_in_every_way_of_calling()
    {
        var core = Core.Callbacks;
        void* record = (void*)0x7000_0000_1234;
        const int Handle = 262;
        const long Id = long.MinValue + 1;

        OrvelEngine.SetFunction(FuncVP.Pause, p => Hear(p));
        OrvelEngine.SetFunction(FuncVPI.RegisterWork, (p, i) => Hear(p, i));
        OrvelEngine.SetFunction(FuncII.GetRoomLevel, i => Hear(i));
        OrvelEngine.SetFunction(FuncIL.IsAsyncTaskCompleted, l => Hear(l));
        OrvelEngine.SetFunction(FuncIO.ObjectOnMonsterRepop, o => Hear(o));
        OrvelEngine.SetFunction(FuncIV.GetRoomTime, () => Hear());
        OrvelEngine.SetFunction(FuncIOP.ObjectOnHit, (o, p) => Hear(o, p));
        OrvelEngine.SetFunction(FuncIP.PickZibFur, p => Hear(p));
        OrvelEngine.SetFunction(FuncLOIII.OnConstruct, (o, a, b, c) => Hear(o, a, b, c));
        OrvelEngine.SetFunction(FuncLOP.OnFoodMessage, (o, p) => Hear(o, p));
        OrvelEngine.SetFunction(FuncLOOOIII.OnUpdateHp, (o, t, n, a, b, c) => Hear(o, t, n, a, b, c));
        OrvelEngine.SetFunction(FuncLP.GetTime, p => Hear(p) < 0 ? Id : 0);
        OrvelEngine.SetFunction(FuncV.CloseRoom, () => Hear());
        OrvelEngine.SetFunction(FuncVF.SetCameraFov, f => Hear(f));
        OrvelEngine.SetFunction(FuncVFF.SetMainCameraNearFarClip, (f, g) => Hear(f, g));
        OrvelEngine.SetFunction(FuncVI.OpenShop, i => Hear(i));
        OrvelEngine.SetFunction(FuncVIF.SetDrawRange, (i, f) => Hear(i, f));
        OrvelEngine.SetFunction(FuncVII.ControlUI, (a, b) => Hear(a, b));
        OrvelEngine.SetFunction(FuncVIII.SyncStatus, (a, b, c) => Hear(a, b, c));
        OrvelEngine.SetFunction(FuncVIIII.AddDiary, (a, b, c, d) => Hear(a, b, c, d));
        OrvelEngine.SetFunction(FuncVO.ReleaseObject, o => Hear(o));
        OrvelEngine.SetFunction(FuncVOF.SetAnimationSpeed, (o, f) => Hear(o, f));
        OrvelEngine.SetFunction(FuncVOI.CreateObject, (o, i) => Hear(o, i));
        OrvelEngine.SetFunction(FuncVOII.SyncChgEquipPos, (o, a, b) => Hear(o, a, b));
        OrvelEngine.SetFunction(FuncVOP.ObjectSyncUpdate, (o, p) => Hear(o, p));
        OrvelEngine.SetFunction(FuncVT.LoadScene, t => Hear(t ?? "nothing"));
        OrvelEngine.SetFunction(FuncFOP.CameraGetRotate, (o, p) => Hear(o, p) - 0.5f);

        core.Call(FuncVP.Pause, record);
        core.Call(FuncVPI.RegisterWork, record, -2);
        Assert.Equal(-3, core.Call(FuncII.GetRoomLevel, -4));
        Assert.Equal(-4, core.Call(FuncIL.IsAsyncTaskCompleted, Id));
        Assert.Equal(-5, core.Call(FuncIO.ObjectOnMonsterRepop, Handle));
        Assert.Equal(-6, core.Call(FuncIV.GetRoomTime));
        Assert.Equal(-7, core.Call(FuncIOP.ObjectOnHit, Handle, record));
        Assert.Equal(-8, core.Call(FuncIP.PickZibFur, record));
        Assert.Equal(-9, core.Call(FuncLOIII.OnConstruct, Handle, -1, int.MinValue, 3));
        Assert.Equal(-10, core.Call(FuncLOP.OnFoodMessage, Handle, record));
        Assert.Equal(-11, core.Call(FuncLOOOIII.OnUpdateHp, 1, 2, 3, -4, -5, int.MaxValue));
        Assert.Equal(Id, core.Call(FuncLP.GetTime, record));
        core.Call(FuncV.CloseRoom);
        core.Call(FuncVF.SetCameraFov, -0.5f);
        core.Call(FuncVFF.SetMainCameraNearFarClip, 0.25f, 1e9f);
        core.Call(FuncVI.OpenShop, -1);
        core.Call(FuncVIF.SetDrawRange, -1, 2.5f);
        core.Call(FuncVII.ControlUI, -1, 2);
        core.Call(FuncVIII.SyncStatus, -1, 2, -3);
        core.Call(FuncVIIII.AddDiary, -1, 2, -3, 4);
        core.Call(FuncVO.ReleaseObject, Handle);
        core.Call(FuncVOF.SetAnimationSpeed, Handle, -1.5f);
        core.Call(FuncVOI.CreateObject, Handle, -1);
        core.Call(FuncVOII.SyncChgEquipPos, Handle, -1, 2);
        core.Call(FuncVOP.ObjectSyncUpdate, Handle, record);
        fixed (byte* text = "音\0"u8)
            core.Call(FuncVT.LoadScene, text);
        core.Call(FuncVT.LoadScene, null);
        Assert.Equal(-28.5f, core.Call(FuncFOP.CameraGetRotate, Handle, record));

        const string Record = "123145302315572";
        Assert.Equal(
            [
                Record, $"{Record} -2", "-4", $"{Id}", "262", "", $"262 {Record}", Record, "262 -1 -2147483648 3", $"262 {Record}",
                "1 2 3 -4 -5 2147483647", Record, "", "-0.5", "0.25 1E+09", "-1", "-1 2.5", "-1 2", "-1 2 -3", "-1 2 -3 4",
                "262", "262 -1.5",
                "262 -1", "262 -1 2", $"262 {Record}", "音", "nothing", $"262 {Record}",
            ],
            heard);
    }

    [Fact]
    public void An_exception_stays_on_this_side()
    {
        AddDriver();
        OrvelEngine.SetFunction(FuncII.GetRoomLevel, _ => throw new IOException("no room"));
        Core.Update = () => 1 + Core.Callbacks.Call(FuncII.GetRoomLevel, 1);
        Frames(3);

        Assert.Equal(9, Core.Calls.Count);
        Assert.Single(Complaints, line => line.Contains("no room"));
    }

    [Fact]
    public void Log_lines_carry_the_frame()
    {
        AddDriver();
        Frames(5);
        var log = new List<string>();
        World.Log.Written += (level, text) => log.Add($"{level} {text}");
        fixed (byte* text = "abc\0"u8, japanese = new byte[] { 0x82, 0xA0, 0x41, 0x42 })
        {
            Core.Callbacks.Call(FuncVP.LogI, text);
            Core.Callbacks.Call(FuncVP.LogE, text);
            Core.Callbacks.Call(FuncVPI.LogSjisI, japanese, 3);
            Core.Callbacks.Call(FuncVP.LogW, null);
        }
        Assert.Equal(
            ["Info [00000005]: abc", "Error [00000005]: abc", "Info [00000005]: あA", "Warning Logを表示できません!!"],
            log);
    }

    [Fact]
    public void Quaternions_turn_around_z_then_x_then_y()
    {
        AddDriver();
        var param = new MakeQuaternionParam { rot = new(0, MathF.PI / 2, 0) };
        Core.Callbacks.Call(FuncVP.MathMakeQuaternion, &param);

        Assert.Equal(90, param.rot.Y, 1e-4f);
        Assert.Equal(0.7071068f, param.quat.Y, 1e-6f);
        Assert.Equal(0.7071068f, param.quat.W, 1e-6f);
    }

    [Fact]
    public void The_cores_work_blocks_are_known_by_their_kind()
    {
        AddDriver();
        for (var kind = -1; kind < 5; kind++) Core.Callbacks.Call(FuncVPI.RegisterWork, (void*)(0x1000 + kind), kind);
        Assert.Equal((0x1000, 0x1001, 0x1002), ((nint)GameProxy.itemWork, (nint)GameProxy.gameWork, (nint)GameProxy.monWorkPtr));
    }

    int Hear(params object[] arguments)
    {
        heard.Add(string.Join(' ', arguments.Select(a => Convert.ToString(a, CultureInfo.InvariantCulture))));
        return -heard.Count;
    }
}
