using Velmor.Engine;
using Velmor.Game.Caravan;
using Velmor.Game.CoreBridge;
using Velmor.Game.Text;
using Velmor.Game.Ui;

namespace Velmor.Game.Menus;

/// <summary>The trade of the member's family, and its first four relatives with how well they like the member.</summary>
public sealed class FamilyMenuController : Component
{
    /// <summary>Where the words for relatives begin in <see cref="MenuData.menuLabels"/>.</summary>
    const int FirstRelationLabel = 22;

    /// <summary>The size of the core's table of affinities; relatives begin at its second byte.</summary>
    const int LikeBytes = 8;

    /// <summary>By tribe: father, mother, brother, sister, younger brother, younger sister.</summary>
    static readonly int[][] FaceNumbers =
    [
        [33, 41, 32, 40, 37, 47],
        [73, 74, 49, 55, 54, 56],
        [75, 76, 57, 60, 58, 61],
        [77, 78, 62, 64, 63, 65],
    ];

    [Setting] Label jobText = null!;
    [Setting] Image jobImage = null!;
    [Setting] Sprite[] jobIcons = [];

    /// <summary>One for each row, which is the label's parent.</summary>
    [Setting] Label[] relationshipText = [];

    [Setting] Label[] nameText = [];
    [Setting] Image[] affinityImages = [];
    [Setting] Image[] familyFaces = [];

    /// <summary>The fondest first.</summary>
    [Setting] Sprite[] affinityIcons = [];

    public void GetInfo()
    {
        if (OrvelEngine.Instance is not { } engine) return;
        var member = LetterUtils.GetCaravanNumber();
        ref var record = ref LetterUtils.Record(member);
        jobText.SetGameText(MenuData.job[record.m_job]);
        jobImage.Sprite = jobIcons[record.m_job];
        var likes = new byte[LikeBytes];
        engine.GetLike(likes, member);
        var faces = FaceNumbers.ElementAtOrDefault(record.m_family);
        var relatives = LetterUtils.GetFamilyIdList().Index().Where(relative => relative.Item > 0).ToList();
        for (var row = 0; row < relationshipText.Length; row++)
        {
            relationshipText[row].Owner.Parent!.Active = row < relatives.Count;
            if (row >= relatives.Count) continue;
            var (kind, person) = relatives[row];
            relationshipText[row].SetGameText(MenuData.menuLabels[FirstRelationLabel + kind]);
            nameText[row].SetLiteralText(engine.GetName(OrvelEngine.NameType.NpcName, person, noCapitalize: true));
            SetAffinityIcon(row, likes[kind + 1]);
            familyFaces[row].Sprite = UICommonResourceLoader.Instance.GetFaceSprite(faces?[kind] ?? 0);
            familyFaces[row].Enabled = familyFaces[row].Sprite is not null;
        }
    }

    public void SetAffinityIcon(int index, int level) => affinityImages[index].Sprite = affinityIcons[level switch
    {
        > 80 => 0,
        > 60 => 1,
        > 40 => 2,
        > 20 => 3,
        _ => 4,
    }];

    protected override void OnEnabled() => GetInfo();
}
