/*
 * Lets callers report uploads of their own through the callbacks that UpLoadPicture sets, and
 * offers helpers that copy or shrink pictures without changing what they are given.
 */
using System.Collections;
using System.Xml.Serialization;
using Engine;
using KVX;

namespace RareviZudiriMatchScene;

public sealed partial class WWWTextureMgr
{
    /// <summary>Reports an upload that the caller has sent itself.</summary>
    [PublicAPI]
    public IEnumerator PostData(NetRequest request)
    {
        yield return Wait.While(() => !request.IsOver);
        if (request.Response is { IsSuccess: true } answer)
            uploadSucess?.Invoke(answer.Text);
        else
            upLoadFail?.Invoke(ErrorOf(request));
    }

    /// <summary>A smaller JPEG of a picture, as wide as asked for.</summary>
    [PublicAPI]
    public static byte[] GetCompressImage(byte[] bytes, int thumbSize)
    {
        // Bytes that can't be decoded give an empty array, not null.
        if (Texture.Decode(bytes, LongestSide) is not { } source)
            return [];

        // The height follows from the width: 800 by 400 at a thumbSize of 200 has an aspect of 2
        // and becomes 200 by 100.
        float aspect = source.Width / (float)source.Height;
        // Bilinear disposes of the texture it gets, so it gets a copy.
        var small = CopyOrCutTexture(source);
        TextureCompress.Bilinear(ref small, thumbSize, (int)(thumbSize / aspect));
        return small.ToJpeg();
    }

    [PublicAPI]
    public static Texture CopyOrCutTexture(Texture source)
    {
        var copy = new Texture(source.Width, source.Height);
        copy.Write(0, 0, source.Width, source.Height, source.Read());
        return copy;
    }

    [PublicAPI]
    public static T? DeepCopyByXml<T>(T obj)
    {
        var serializer = new XmlSerializer(typeof(T));
        using var memory = new MemoryStream();
        serializer.Serialize(memory, obj);
        // Without going back to the start, Deserialize would find nothing left to read.
        memory.Position = 0;
        return (T?)serializer.Deserialize(memory);
    }
}
