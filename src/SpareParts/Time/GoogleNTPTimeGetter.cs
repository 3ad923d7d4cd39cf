using System.Buffers.Binary;
using System.Net.Sockets;

namespace VelModule.TimeUtility.Implements;

internal sealed class GoogleNTPTimeGetter(string host) : ITimeGetter
{
    private const int Port = 123;
    private const byte ClientMode = 0x1B; // first byte of a request: protocol version 3, sent by a client
    private const int Length = 48;
    private const int TimeOffset = 40; // first byte of the time in the response: seconds since 1900, then the fraction of a second

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(0.5);
    private static readonly DateTime Epoch = new(1900, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public string Url => "";

    public async Task<(bool IsOk, DateTime Time, float JumpSec)> GetTime()
    {
        try
        {
            var answer = await Task.Run(Ask);
            return answer.Length >= Length && Read(answer) is var time && time != Epoch ? (true, time, 0) : (false, DateTime.UtcNow, 0);
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException)
        {
            return default;
        }
    }

    internal static DateTime Read(ReadOnlySpan<byte> answer)
    {
        var seconds = BinaryPrimitives.ReadUInt32BigEndian(answer[TimeOffset..]);
        var fraction = BinaryPrimitives.ReadUInt32BigEndian(answer[(TimeOffset + 4)..]);
        return Epoch.AddMilliseconds(seconds * 1000UL + (fraction * 1000UL >> 32));
    }

    private async Task<byte[]> Ask()
    {
        using var socket = new UdpClient(host, Port);
        using var timeout = new CancellationTokenSource(Timeout);
        var request = new byte[Length];
        request[0] = ClientMode;
        await socket.SendAsync(request, timeout.Token);
        return (await socket.ReceiveAsync(timeout.Token)).Buffer;
    }
}
