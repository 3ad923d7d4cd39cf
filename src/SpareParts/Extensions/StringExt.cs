using System.Text;
using System.Text.RegularExpressions;

namespace Tarnwick;

public static partial class StringExt
{
    public static string Base64Encode(this string src, Encoding enc) => Convert.ToBase64String(enc.GetBytes(src));

    public static string Base64Decode(this string src, Encoding enc) => enc.GetString(Convert.FromBase64String(src));

    /// <summary>Checks only the format. Ignores spaces at both ends.</summary>
    public static bool IsBase64String(this string s) => s.Trim() is var text && text.Length % 4 == 0 && Base64().IsMatch(text);

    [GeneratedRegex(@"\A[a-zA-Z0-9+/]*={0,3}\z")]
    private static partial Regex Base64();
}
