using Velmor.Engine;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Caravan;

/// <summary>One look on a page of the selector. A closed one shows only its tribe.</summary>
public sealed class MonomaneIconSpace : Component
{
    const string question = "??????";
    const int NoMark = -1;

    static readonly Color noMonomaneColor = new(0.5f, 0.5f, 0.5f, 0.6f);

    [Setting] Image charaImage = null!;
    [Setting] Label nameText = null!;
    [Setting] Image activeBackImage = null!;
    [Setting] Image[] raceMarkImages = [];

    [Setting] public Button TouchButton { get; private set; } = null!;

    [Setting] public Transform monomaneMarkPosTransform { get; private set; } = null!;

    public MonomaneCharaData.IconData IconData { get; private set; } = MonomaneCharaData.noCharaIconData;

    public bool IsEmpty => IconData.Index < 0;

    public void SetIconData(MonomaneCharaData.IconData iconData) => IconData = iconData;

    public bool IsMonomanePossible(int race, int gender) => IconData.Race == race && IconData.Gender == gender;

    /// <summary>Shows its look to a member of this tribe and sex; true when that is the model which the member wears.</summary>
    public bool ShowIcon(int race, int gender, int model)
    {
        if (!ChangeDispIcon(race, gender)) return false;
        SetFaceIcon(IconData.Model);
        SetNameText();
        ChangeRaceMark(IconData.Race);
        ToActiveSelectObject(false);
        return model == IconData.Model;
    }

    /// <summary>False for a cell without a look, which is hidden.</summary>
    public bool ChangeDispIcon(int race, int gender)
    {
        Owner.Active = !IsEmpty;
        charaImage.Enabled = IconData.IsFreed;
        charaImage.Color = IsMonomanePossible(race, gender) ? Color.White : noMonomaneColor;
        return !IsEmpty;
    }

    public void SetNameText() => nameText.SetLiteralText(IconData.IsFreed ? IconData.Name.Replace("\n", "") : question);

    public void SetFaceIcon(int modelNo) => charaImage.Sprite = UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(modelNo);

    public void ChangeRaceMark(int charaMark)
    {
        var shown = IconData.IsFreed ? NoMark : charaMark;
        foreach (var (race, mark) in raceMarkImages.Index()) mark.Enabled = race == shown;
    }

    public void ToActiveSelectObject(bool toActive) => activeBackImage.Enabled = toActive;

    public void HideIcon() => Owner.Active = false;
}
