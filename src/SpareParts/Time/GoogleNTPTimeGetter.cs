using System.Buffers.Binary;
using System.Net.Sockets;

namespace VelModule.TimeUtility.Implements;

/// <summary>A public server by which computers set their clocks.</summary>
internal sealed class GoogleNTPTimeGetter(string host) : ITimeGetter
{
    private const int Port = 123;
    private const byte Question = 0x1B; // version 3, from a client
    private const int Length = 48;
    private const int TimeAt = 40; // when the answer left: seconds since 1900, and their fraction

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(0.5);
    private static readonly DateTime Beginning = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public string Url => "";

    public async Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime()
    {
        try
        {
            var answer = await Task.Run(Ask);
            return answer.Length >= Length && Read(answer) is var time && time != Beginning ? (true, time, 0) : (false, DateTime.UtcNow, 0);
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException)
        {
            return default;
        }
    }

    internal static DateTime Read(ReadOnlySpan<byte> answer)
    {
        var (seconds, fraction) = (BinaryPrimitives.ReadUInt32BigEndian(answer[TimeAt..]), BinaryPrimitives.ReadUInt32BigEndian(answer[(TimeAt + 4)..]));
        return Beginning.AddMilliseconds(seconds * 1000UL + (fraction * 1000UL >> 32));
    }

    private async Task<byte[]> Ask()
    {
        using var socket = new UdpClient(host, Port);
        using var patience = new CancellationTokenSource(Patience);
        var question = new byte[Length];
        question[0] = Question;
        await socket.SendAsync(question, patience.Token);
        return (await socket.ReceiveAsync(patience.Token)).Buffer;
    }
}
