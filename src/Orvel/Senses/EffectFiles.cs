/*
 * Makes its calls to the client once per instance: texture formats first, then the texture of each
 * model, then the shapes. Textures and models are named in the code, while the shapes come from a
 * file that the client loads into a buffer here and whose entries are walked one after another.
 */
using System.Runtime.InteropServices;
using Velmor.Boundary.Core;
using Velmor.Orvel.Calls;

namespace Velmor.Orvel.Senses;

/// <summary>Tells the client's renderer of the textures, models and shapes that the items of effects name.</summary>
sealed unsafe class EffectFiles(CoreCallbacks client)
{
    const int Colours = 0, Bends = 7;
    const int LargestFile = 8192;

    bool areAnnounced;

    public void Announce()
    {
        if (areAnnounced) return;
        areAnnounced = true;
        AnnounceTexture("signs"u8, Colours);
        AnnounceTexture("waves"u8, Bends);
        AnnounceTexture("pool"u8, Colours);
        AnnounceModel("waves"u8, texture: "waves"u8);
        AnnounceModel("pool"u8, texture: "pool"u8);
        AnnounceModel("ring"u8, texture: []);
        AnnounceModel("sphere"u8, texture: []);
        AnnounceShapes();
    }

    void AnnounceTexture(ReadOnlySpan<byte> name, int format)
    {
        var texture = new TextureFormatParam { name = EffectItems.Name(name), format = format };
        client.Call(FuncVP.EffectSetTextureFormat, ref texture);
    }

    void AnnounceModel(ReadOnlySpan<byte> name, ReadOnlySpan<byte> texture)
    {
        var model = new ModelTextureParam { modelName = EffectItems.Name(name), textureName = EffectItems.Name(texture) };
        client.Call(FuncVP.EffectSetModelTexture, ref model);
    }

    void AnnounceShapes()
    {
        var name = EffectItems.Name("shapes"u8);
        var file = stackalloc byte[LargestFile];
        var ask = new LoadBinaryParam { name = (nint)(&name), buf = (nint)file, max = LargestFile };
        // A negative answer becomes 0, which puts the end at the start and leaves the loop idle; a
        // larger one is held to the buffer's size.
        var end = file + Math.Clamp(client.Call(FuncIP.EffectLoadBinary, ref ask), 0, LargestFile);
        while (end - file >= sizeof(ShapeFileEntry))
        {
            var entry = MemoryMarshal.Read<ShapeFileEntry>(new ReadOnlySpan<byte>(file, sizeof(ShapeFileEntry)));
            var shape = new ShapeParam
            {
                name = entry.Name, textureCount = 1, displayListSize = (uint)entry.DisplayListSize, shapeSize = (uint)entry.ShapeSize,
                displayList = (nint)file + sizeof(ShapeFileEntry),
            };
            shape.textureNames[0] = (nint)(&entry.Texture);
            shape.shape = shape.displayList + (nint)shape.displayListSize;
            // Header, display list and shape lie back to back, so sizes of 100 and 200 put the
            // next entry 300 bytes past this header's end. An entry that runs past the data is not
            // announced, and the negative remainder ends the loop.
            file = (byte*)shape.shape + shape.shapeSize;
            if (file <= end) client.Call(FuncVP.EffectSetShape, ref shape);
        }
    }
}
