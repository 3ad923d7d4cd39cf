using System.IO.Compression;
using System.Text;

namespace VelModule.Security.Extensions;

/// <summary>Compresses long texts and encodes them in base64.</summary>
public static class Compresser
{
    public static string Zip(string originStr)
    {
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionMode.Compress)) deflate.Write(Encoding.UTF8.GetBytes(originStr));
        return Convert.ToBase64String(packed.ToArray());
    }

    public static string Unzip(string compressedStr)
    {
        using var text = new StreamReader(new DeflateStream(new MemoryStream(Convert.FromBase64String(compressedStr)), CompressionMode.Decompress));
        return text.ReadToEnd();
    }
}
