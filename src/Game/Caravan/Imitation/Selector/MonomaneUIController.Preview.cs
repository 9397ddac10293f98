using System.Numerics;
using Velmor.Engine;
using Velmor.Game.Title;

namespace Velmor.Game.Caravan;

// The model of the selected look.
partial class MonomaneUIController
{
    const int NoModel = -1;
    const int SmilingModel = 211;

    /// <summary>Where the model's camera stands, far from the scene.</summary>
    const float RigX = 4000;

    static readonly Vector3 viewModelPos = new(0, -9.5f, 0);

    [Setting] MenuFigure figure = null!;

    /// <summary>The model that was asked for last; it may still be on its way.</summary>
    int beforeLoadModel = NoModel;

    /// <summary>The selected look is open and its own model stands there.</summary>
    public bool IsModelEnable() => SelectedFit != MemberLook.Fit.Closed && figure.ObjAdapter?.CharacterId == SelectedLook.Model;

    public void CameraSetting()
    {
        figure.SetUp($"MonomaneRenderTexture_{Owner.Name}", Owner.Parent!, RigX);
        RawImageSetActive(false);
    }

    public void LoadModel(Action? callback)
    {
        var isOpen = SelectedFit != MemberLook.Fit.Closed;
        if (!isOpen || SelectedLook.Model == beforeLoadModel)
        {
            RawImageSetActive(IsModelEnable());
            callback?.Invoke();
            return;
        }
        beforeLoadModel = SelectedLook.Model;
        figure.Load(beforeLoadModel, viewModelPos, model =>
        {
            // The selection may have moved on to a closed look meanwhile.
            RawImageSetActive(IsModelEnable());
            if (model?.CharacterId == SmilingModel) model.SetTexAnim("e1");
            callback?.Invoke();
        });
    }

    public void ModelLoadSetting()
    {
        figure.Unload();
        beforeLoadModel = NoModel;
    }

    public void RawImageSetActive(bool isActive) => figure.SetDrawn(isActive);

    public void PlaySelectedAnimation()
    {
        figure.stopWaitAnime = true;
        figure.PlayOnce(MenuFigure.Motion.Glad);
    }
}
