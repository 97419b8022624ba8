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
        using Process speaker = OutsideProgram.Start("espeak-ng", "espeak-ng", "-v", voice, "--stdin", "--stdout");
        speaker.ErrorDataReceived += static (_, _) => { };
        speaker.BeginErrorReadLine();
        await speaker.StandardInput.WriteAsync(text).ConfigureAwait(false);
        speaker.StandardInput.Close();
        var sound = new MemoryStream();
        await speaker.StandardOutput.BaseStream.CopyToAsync(sound).ConfigureAwait(false);
        return SoundClip.Read(sound.ToArray(), "speech");
    }
}
