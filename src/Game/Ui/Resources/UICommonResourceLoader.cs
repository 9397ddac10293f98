/*
 * Loads two sprite atlases from one bundle and hands out single sprites from them. Init starts the
 * Load routine, which fills one array for the buttons and one for each kind of face, then sets
 * IsLoaded and calls back. The getters by button or model only read those arrays through At, while
 * GetFaceSprite searches the face atlas by name at each call. A model number first becomes a table
 * position, which is cast to the enum and used as the index.
 */
using System.Collections;
using Velmor.Engine;
using Velmor.Game.Foundation;

namespace Velmor.Game.Ui;

/// <summary>The small pictures that screens share: the buttons of pads, and faces. Until they are loaded each is null.</summary>
public sealed partial class UICommonResourceLoader : Singleton<UICommonResourceLoader>
{
    const string atlasBundleName = "ui/uicommonresource_common_tex";
    const string kControllerSpriteAtlasAssetName = "PadIcons";
    const string FaceAtlasName = "Face";
    const string kCommonResourceDictionaryKey = "__CommonResource__";
    const string faceIconFirstName = "face_a_";

    /// <summary>
    /// These start empty rather than null, so a getter called before loading finds its index out of
    /// range and returns null.
    /// </summary>
    Sprite?[] controllerSprites = [];
    Sprite?[] playerCharaFaceSprites = [];
    Sprite?[] npcFaceSprites = [];
    Sprite?[] faunaFaceSprites = [];
    SpriteAtlas? faceAtlas;

    public bool IsLoaded { get; private set; }

    /// <summary>Loads the pictures unless they are there, and calls back then.</summary>
    public void Init(Action? callback = null)
    {
        // Once loaded, the callback runs inside this call, before Init returns. Until then each
        // call starts a routine of its own, which ends with its own callback.
        if (IsLoaded) callback?.Invoke();
        else Current.World.Routines.Start(Load(callback));
    }

    public Sprite? GetControllerSprite(Controller button) => At(controllerSprites, (int)button);

    public Sprite? GetDecisionControllerSprite() => GetControllerSprite(Controller.A);

    public Sprite? GetCancelControllerSprite() => GetControllerSprite(Controller.B);

    public Sprite? GetFaceSprite(int faceNo)
    {
        // This only warns: the lookup below still runs and gives null for a missing atlas.
        if (faceAtlas is null) Current.Log.Warning("faceAtlas is null");
        return GetSpriteFromAtlas(faceAtlas, faceIconFirstName + faceNo);
    }

    public PlayerCharaModel GetPlayerCharaModelEnum(int modelNumber) => (PlayerCharaModel)FaceTable.IndexOf(FaceTable.Players, modelNumber);

    public NPCModel GetNPCModelEnum(int modelNumber) => (NPCModel)FaceTable.IndexOf(FaceTable.Townspeople, modelNumber);

    public FaunaModel GetFaunaModelEnum(int modelNumber) => (FaunaModel)FaceTable.IndexOf(FaceTable.Animals, modelNumber);

    public Sprite? GetPlayerCharaFaceSpriteFromModel(int modelNumber) =>
        GetPlayerCharaFaceSpriteFromModel(GetPlayerCharaModelEnum(modelNumber));

    public Sprite? GetPlayerCharaFaceSpriteFromModel(PlayerCharaModel model) => At(playerCharaFaceSprites, (int)model);

    public Sprite? GetNPCFaceSpriteFromModel(int modelNumber) => GetNPCFaceSpriteFromModel(GetNPCModelEnum(modelNumber));

    public Sprite? GetNPCFaceSpriteFromModel(NPCModel model) => At(npcFaceSprites, (int)model);

    public Sprite? GetFaunaFaceSpriteFromModel(int modelNumber) => GetFaunaFaceSpriteFromModel(GetFaunaModelEnum(modelNumber));

    public Sprite? GetFaunaFaceSpriteFromModel(FaunaModel model) => At(faunaFaceSprites, (int)model);

    public Sprite? GetSpriteFromAtlas(SpriteAtlas? atlas, string? spriteName) =>
        string.IsNullOrEmpty(spriteName) ? null : atlas?.Find(spriteName);

    /// <summary>The same button confirms on every pad, so there is nothing to check.</summary>
    public void EnterButtonAssignCheck() { }

    /// <summary>
    /// The range check covers NONE, arrays not yet filled and values beyond the end: with 19 button
    /// sprites, -1 and 19 both give null.
    /// </summary>
    static Sprite? At(Sprite?[] sprites, int index) => index >= 0 && index < sprites.Length ? sprites[index] : null;

    static AssetBundleLoadAssetOperation LoadAtlas(string name) =>
        AssetBundleManager.LoadAssetAsync(atlasBundleName, name, typeof(SpriteAtlas), kCommonResourceDictionaryKey);

    IEnumerator Load(Action? callback)
    {
        var buttons = LoadAtlas(kControllerSpriteAtlasAssetName);
        // Both atlases are requested before the first wait, so the request for faces doesn't wait
        // for the buttons.
        var faces = LoadAtlas(FaceAtlasName);
        yield return buttons;
        // Button sprites can be had from here on, while IsLoaded is still false.
        controllerSprites = Array.ConvertAll(controllerNames, name => GetSpriteFromAtlas(buttons.GetAsset<SpriteAtlas>(), name));
        yield return faces;
        // Must be set before the FacesOf calls, which read this field and would otherwise fill the
        // arrays with nulls.
        faceAtlas = faces.GetAsset<SpriteAtlas>();
        // A row with model 100 and face 7 would try face_c100 first and, if that is absent,
        // face_a_7.
        playerCharaFaceSprites = FacesOf(FaceTable.Players, "face_c");
        npcFaceSprites = FacesOf(FaceTable.Townspeople, "face_n");
        faunaFaceSprites = FacesOf(FaceTable.Animals, "face_f");
        // Set before the callback, so that a callback which calls Init again is answered at once
        // and starts no second load.
        IsLoaded = true;
        callback?.Invoke();
    }

    // Looks, townspeople and relatives share the numbers of their faces, so many have a picture under their model's name too.
    Sprite?[] FacesOf((int Model, int Face)[] table, string ownFirstName) => Array.ConvertAll(table, row =>
        GetSpriteFromAtlas(faceAtlas, $"{ownFirstName}{row.Model}") ?? GetSpriteFromAtlas(faceAtlas, faceIconFirstName + row.Face));
}
