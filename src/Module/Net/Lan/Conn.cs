using System.Net;
using System.Net.Sockets;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A place for one connection of the relay.</summary>
public sealed class Conn
{
    public const int buffer_Size = 10240;

    public Socket? socket { get; private set; }

    public bool isUse { get; private set; }

    /// <summary>Remembered, since a closed connection doesn't tell it any more.</summary>
    internal EndPoint? Address { get; private set; }

    public byte[] readBuff { get; } = new byte[buffer_Size];

    public int buffCount { get; private set; }

    internal JsonPieces Pieces { get; private set; } = new();

    /// <summary>When something came from there, or the connection itself.</summary>
    internal long LastHeard { get; private set; }

    public void Init(Socket accepted)
    {
        Address = accepted.RemoteEndPoint;
        socket = accepted;
        isUse = true;
        buffCount = 0;
        Pieces = new JsonPieces();
        LastHeard = Environment.TickCount64;
    }

    /// <summary>
    /// The messages that are whole now. Web pages can reach this port, too, but what they send begins as a request,
    /// whose first byte they can't choose.
    /// </summary>
    internal List<string> Take(int count)
    {
        if (buffCount == 0 && (char.IsAsciiLetter((char)readBuff[0]) || readBuff[0] == 0x16)) // a letter, or the start of an encrypted one
        {
            throw new InvalidDataException("A web page is no client.");
        }

        buffCount = count;
        LastHeard = Environment.TickCount64;
        return Pieces.Add(readBuff.AsSpan(0, count));
    }

    public int BuffRemain() => buffer_Size - buffCount;

    public string GetAdress() => isUse ? Address?.ToString() ?? "" : "无法获得地址";

    public void Close()
    {
        if (isUse)
        {
            Log.Info("断开连接" + GetAdress());
            isUse = false;
            try
            {
                socket?.Shutdown(SocketShutdown.Both); // the other side hears an end, no fault
            }
            catch (Exception failure) when (failure is SocketException or ObjectDisposedException)
            {
                // It has gone already.
            }

            socket?.Dispose();
        }
    }
}
