using System.Collections;
using System.Security.Cryptography;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The archive of configuration tables: an enciphered zip file whose key is its own digest. The installed copy fills
/// what a newer, downloaded one leaves out.
/// </summary>
public sealed partial class InitConfigHandler
{
    private const string ArchiveFile = "Config/config.zip";
    private bool _isComplete;
    private string _persistentVersion = "";

    /// <summary>Loads the archive unless that version is there already.</summary>
    public void Invoke(string? version, Action? callBack, Action<string>? error)
    {
        string wanted = VersionManager.isCheckConfig ? version?.Trim() ?? "" : "";
        if (_isComplete && (!VersionManager.isCheckConfig || _persistentVersion == wanted))
        {
            callBack?.Invoke();
            return;
        }

        Tick.StartRoutineInvoke(Load(wanted, callBack, text =>
        {
            Log.Error($"{ArchiveFile}: {text}");
            error?.Invoke(LangDefined.GetText(text));
        }));
    }

    private IEnumerator Load(string version, Action? callBack, Action<string> error)
    {
        byte[]? newer = null;
        string? failure = null;
        if (version.Length == 0)
        {
            _persistentVersion = "";
        }
        else
        {
            yield return LoadNewer(version, (bytes, why) => (newer, failure) = (bytes, why));
        }

        if (failure is not null)
        {
            error(failure);
            yield break;
        }

        string key = _currAppInfo?.ConfigArchiveKey ?? "";
        string file = World.Current.Folders.InPackage(ArchiveFile);
        Task<(string? Failure, byte[]? Installed)> opening = Task.Run(() =>
            (Open(File.ReadAllBytes(file), key, out byte[]? plain, out _), plain));
        yield return Wait.For(opening);
        failure = opening.IsCompletedSuccessfully ? opening.Result.Failure : "配置文件加载失败，请检查安装包是否完整";
        if (failure is not null)
        {
            error(failure);
            yield break;
        }

        DefinedManager.SetBytes(newer, opening.Result.Installed);
        _isComplete = true;
        callBack?.Invoke();
    }

    /// <summary>The copy kept on this device when it is of that version, else the server's.</summary>
    private IEnumerator LoadNewer(string version, Action<byte[]?, string?> done)
    {
        string file = Path.Combine(World.Current.Folders.Writable, ArchiveFile);
        if (!_isComplete && File.Exists(file))
        {
            Task<byte[]> read = File.ReadAllBytesAsync(file);
            yield return Wait.For(read);
            if (read.IsCompletedSuccessfully && Open(read.Result, version, out byte[]? kept, out _persistentVersion) is null)
            {
                done(kept, null);
                yield break;
            }
        }

        string address = CdnAssetURL.GetConfigFileUrl(VersionManager.cdnUrl, version);
        using WebRequest request = WebRequest.Get(address).Send();
        yield return request;
        if (!request.IsOk)
        {
            done(null, "配置文件下载失败，请检查网络是否正常。");
            yield break;
        }

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            SafeFile.Write(file, request.Bytes);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            done(null, "配置文件更新失败，请检查是否有写入权限、手机空间是否足够。");
            yield break;
        }

        string? why = Open(request.Bytes, version, out byte[]? fresh, out _persistentVersion);
        done(fresh, why);
    }

    /// <summary>Answers what is wrong with the archive, or none.</summary>
    private static string? Open(byte[] enciphered, string key, out byte[]? plain, out string digest)
    {
        plain = null;
        digest = "";
        try
        {
            byte[] bytes = EncryptUtil.Decrypt(enciphered, key);
            digest = MD5Util.GetHash(bytes);
            if (digest != key)
            {
                return "配置文件Hash异常";
            }

            plain = bytes;
            return null;
        }
        catch (CryptographicException)
        {
            return "配置文件解码异常";
        }
    }
}
