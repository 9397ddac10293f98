/*
 * Asks the shared UICommonResourceLoader for a face sprite by model number and puts the answer on
 * the image, with one lookup each for player characters, NPCs and fauna.
 */
using Velmor.Engine;

namespace Velmor.Game.Ui;

/// <summary>Puts the face of a model on an image.</summary>
public static class Image_Extension
{
    const int LooksOfAModel = 100;

    public static void SetPlayerCharaFaceSpriteFromModel(this Image image, int modelNumber) =>
        image.Sprite = UICommonResourceLoader.Instance.GetPlayerCharaFaceSpriteFromModel(modelNumber);

    /// <summary>
    /// Packs both ids into one model number: romID 12 and texID 3 give 1203. A texID of 100 or more
    /// would run into the numbers of the next romID.
    /// </summary>
    public static void SetPlayerCharaFaceSpriteFromModel(this Image image, int romID, int texID) =>
        image.SetPlayerCharaFaceSpriteFromModel(romID * LooksOfAModel + texID);

    public static void SetNPCFaceNSpriteFromModel(this Image image, int modelNumber) =>
        image.Sprite = UICommonResourceLoader.Instance.GetNPCFaceSpriteFromModel(modelNumber);

    public static void SetFaunaFaceFSpriteFromModel(this Image image, int modelNumber) =>
        image.Sprite = UICommonResourceLoader.Instance.GetFaunaFaceSpriteFromModel(modelNumber);
}
