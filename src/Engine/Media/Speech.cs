using System.Diagnostics;

namespace Kelto.Engine;

/// <summary>Speaks texts with the espeak-ng program.</summary>
public static class Speech
{
    /// <summary>Reads Chinese written as pinyin with tone numbers.</summary>
    public const string PinyinVoice = "cmn-latn-pinyin";

    /// <summary>Makes a sound of the text on another thread; a missing program is an error of the task.</summary>
    public static async Task<SoundClip> Record(string text, string voice = PinyinVoice)
    {
        using Process speaker = Start(voice);
        speaker.ErrorDataReceived += static (_, _) => { };
        speaker.BeginErrorReadLine();
        await speaker.StandardInput.WriteAsync(text).ConfigureAwait(false);
        speaker.StandardInput.Close();
        var sound = new MemoryStream();
        await speaker.StandardOutput.BaseStream.CopyToAsync(sound).ConfigureAwait(false);
        return SoundClip.Read(sound.ToArray(), "speech");
    }

    private static Process Start(string voice)
    {
        var start = new ProcessStartInfo("espeak-ng", ["-v", voice, "--stdin", "--stdout"])
        {
            RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true, UseShellExecute = false,
        };
        try
        {
            return Process.Start(start)!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new InvalidOperationException("Reading aloud needs the program espeak-ng; install the package of that name.");
        }
    }
}
