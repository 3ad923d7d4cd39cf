using System.Globalization;
using Tarnwick;
using VelModule.Network;

namespace VelModule.TimeUtility.Implements;

/// <summary>The makers' own server.</summary>
internal sealed class TarnwickTimeGetter : ITimeGetter
{
    /// <summary>Of its answer, in universal time.</summary>
    public const string Format = "yyyyMMddHHmmss";

    private const float Patience = 5; // seconds

    public string Url => PlatformContext.ConfigurationTable.TimeUrl;

    public async Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime()
    {
        var (error, text) = await WebRequestHelper.Get(Url, Patience);
        var isTime = DateTime.TryParseExact(text, Format, CultureInfo.InvariantCulture, default, out var time);
        return (error.IsOk && isTime, time, 0);
    }
}
