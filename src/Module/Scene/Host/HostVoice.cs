/*
 * Turns a coded text into phrases, each with one voice, and plays them in turn in a routine. Speak
 * first stops the earlier reading, then decodes, splits and starts the routine, whose handle is
 * kept so that Stop can end it. When the routine runs out, or a recording fails, it sends the
 * fayindown command through the bridge.
 */
using System.Collections;
using System.Globalization;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Reads texts aloud, sentence by sentence, and tells the module when it has finished.</summary>
public sealed class HostVoice : Component
{
    private const string EnglishVoice = "en";
    /// <summary>
    /// A phrase that ends in one of these takes no further letters.
    /// </summary>
    private const string Ends = "。；！？;!?#\n";

    private SoundSource? source;
    private Routine? speaking;

    /// <summary>A text as notices carry it: its units in hexadecimal, joined by "_".</summary>
    public void Speak(string? units)
    {
        // Comes before decoding, so a text that can't be read still silences the earlier one. An
        // empty text only stops and sends no notice.
        Stop();
        if (Read(units ?? "") is { Length: > 0 } text)
        {
            speaking = Run(Say(Phrases(text)));
        }
    }

    public void Stop()
    {
        Stop(speaking);
        speaking = null;
        source?.Stop();
    }

    protected override void Created() => source = Object.Add<SoundSource>();

    /// <summary>
    /// "4F60_597D" gives "你好". Empty units are skipped; one that isn't hexadecimal throws a
    /// FormatException, and one above FFFF an OverflowException.
    /// </summary>
    internal static string Read(string units) => string.Concat(units.Split('_', StringSplitOptions.RemoveEmptyEntries)
        .Select(unit => (char)ushort.Parse(unit, NumberStyles.HexNumber, CultureInfo.InvariantCulture)));

    /// <summary>Sentences, cut where the language changes: Chinese is spoken by its readings.</summary>
    internal static List<(string Text, string Voice)> Phrases(string text)
    {
        List<(string Text, string Voice)> phrases = [];
        foreach (char letter in text)
        {
            string[] readings = PinyinReadings.Current.Of(letter);
            bool isChinese = readings.Length > 0;
            // Digits, spaces and punctuation have no voice of their own and join the phrase they
            // stand in.
            string voice = isChinese ? Speech.PinyinVoice : char.IsAsciiLetter(letter) ? EnglishVoice : "";
            (string before, string spoken) = phrases is [.., var last] ? last : ("", "");
            // In "你好hi" the "h" starts a second phrase because the voices differ. The length check
            // comes first because the first letter has nothing before it.
            bool goesOn = before.Length > 0 && !Ends.Contains(before[^1]) && (voice.Length == 0 || spoken.Length == 0 || voice == spoken);
            string sound = isChinese ? readings[0].ToLowerInvariant() + " " : letter.ToString();
            if (goesOn)
            {
                // A phrase that began without a voice takes the first one that comes: "3a" becomes
                // one English phrase.
                phrases[^1] = (before + sound, voice.Length == 0 ? spoken : voice);
            }
            else
            {
                phrases.Add((sound, voice));
            }
        }

        // Drops what no voice can speak: in "Hi! 3" the "!" closes the first phrase, and " 3" is
        // left without a voice.
        return phrases.FindAll(phrase => phrase.Voice.Length > 0);
    }

    /// <summary>The next phrase is made while one is heard.</summary>
    private IEnumerator Say(List<(string Text, string Voice)> phrases)
    {
        Task<SoundClip>? next = null;
        for (int i = 0; i < phrases.Count; i++)
        {
            // Only the first phrase is recorded here; later ones were started in the round before.
            Task<SoundClip> now = next ?? Speech.Record(phrases[i].Text, phrases[i].Voice);
            yield return Wait.For(now);
            if (!now.IsCompletedSuccessfully)
            {
                kelto_log.error_log("no speech: " + now.Exception?.InnerException?.Message);
                HttpTool.ToastMsg("此设备不能朗读");
                // Leaves only the loop, so the notice below is still sent and listeners don't wait
                // for ever.
                break;
            }

            next = i + 1 < phrases.Count ? Speech.Record(phrases[i + 1].Text, phrases[i + 1].Voice) : null;
            source!.Clip = now.Result;
            source.Play();
            while (source.IsPlaying)
            {
                yield return null;
            }
        }

        // Cleared before the notice: a listener that calls Speak at once stores a new routine
        // here, which a later clearing would lose.
        speaking = null;
        EngineMessageManager.Instance.ReactToPcMessage(SceneReactMessage.fayindown, "");
    }
}
