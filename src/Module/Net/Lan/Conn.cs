using System.Net.Sockets;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A place for one connection of the relay.</summary>
public sealed class Conn
{
    public const int buffer_Size = 10240;

    public Socket? socket { get; private set; }

    public bool isUse { get; private set; }

    public byte[] readBuff { get; } = new byte[buffer_Size];

    public int buffCount { get; private set; }

    internal JsonPieces Pieces { get; private set; } = new();

    public void Init(Socket accepted)
    {
        socket = accepted;
        isUse = true;
        buffCount = 0;
        Pieces = new JsonPieces();
    }

    public int BuffRemain() => buffer_Size - buffCount;

    public string GetAdress() => isUse ? socket?.RemoteEndPoint?.ToString() ?? "" : "无法获得地址";

    public void Close()
    {
        if (isUse)
        {
            Log.Info("断开连接" + GetAdress());
            socket?.Dispose();
            isUse = false;
        }
    }
}
