using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Menus;

/// <summary>The sample commands on the cards of the carousel.</summary>
public sealed class DummyCommandListData : SingletonSkrib<DummyCommandListData>
{
    [Setting] string[] dummyList = ["たたかう", "まもる"];
    [Setting] List<Sprite> dummyImgList = [];

    /// <summary>What a member might shout.</summary>
    [Setting] string[] dummyDeclarationList = [];

    public void GetData(int index, out string name, out Sprite image) => (name, image) = (dummyList[index], dummyImgList[index]);

    public string GetSlotName(int index) => dummyList[index];

    public string GetDeclarationMessage(int index) => dummyDeclarationList[index];

    public int GetListCount() => dummyList.Length;
}
