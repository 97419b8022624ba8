/*
 * Lists the sound files of a training and writes the template that plays them. Served takes its
 * words from actions.json, while Installed takes them from the cue table and Numerals, and adds
 * the sounds computed by Tones and CountDown. Both only describe files; speaking and encoding
 * happen when VoiceFile.Write runs through them. WriteTemplate is independent of the sounds and
 * needs the templates folder to exist already.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>
/// Speaks what a training says: the names, explanations and hints of the exercises for the content server, and the cues
/// that are installed, with the template that plays them.
/// </summary>
public static class TrainingVoices
{
    /// <summary>As long as the two cues of a rest take together with the silence between them.</summary>
    private const float RestCue = 1.5f;
    /// <summary>
    /// Plain numbers stop here, while the counted ones go on to Groups, so 100 is spoken only with
    /// a unit.
    /// </summary>
    private const int Numbers = 99;
    private const int Groups = 100;

    /// <summary>
    /// An entry without seconds is as long as its words take; one with seconds is cut or filled
    /// with silence to that length.
    /// </summary>
    private static readonly (string Name, string Words, float? Seconds)[] cues =
    [
        ("start", "xun4 lian4 ji2 jiang1 kai1 shi3", null),
        ("first", "di4 yi2 ge4 dong4 zuo4", null),
        ("next", "xia4 yi2 ge4 dong4 zuo4", null),
        ("last", "shang4 yi2 ge4 dong4 zuo4", null),
        ("rest", "xiu1 xi1 yi2 xia4", RestCue),
        ("restend", "xiu1 xi1 jie2 shu4", RestCue),
        ("done", "gong1 xi3 ni3, wan2 cheng2 le5 xun4 lian4", null),
        ("pause", "zan4 ting2", null),
        ("play", "ji4 xu4", null),
    ];

    public static void Build(string root, string target)
    {
        JsonNode library = JsonNode.Parse(File.ReadAllText(Path.Combine(root, "content/server/data/actions.json")))!;
        VoiceFile.Write(Served(library, Path.Combine(target, "served/audio")).Concat(Installed(Path.Combine(target, "cues"))));
        WriteTemplate(target);
    }

    /// <summary>
    /// Each action gives two files named after its number, and each tip gives one. A missing field
    /// in the JSON ends the build with an exception.
    /// </summary>
    private static IEnumerable<VoiceFile> Served(JsonNode library, string folder)
    {
        foreach (JsonNode? action in library["actions"]!.AsArray())
        {
            (string number, JsonNode words) = ((string)action!["animationNo"]!, action["spoken"]!);
            yield return VoiceFile.Of($"{folder}/amChName/v2/{number}.mp3", (string)words["name"]!);
            yield return VoiceFile.Of($"{folder}/explain/{number}.mp3", (string)words["explain"]!);
        }

        foreach (JsonNode? tip in library["tips"]!.AsArray())
        {
            yield return VoiceFile.Of($"{folder}/tip/{(string)tip!["name"]!}.mp3", (string)tip["spoken"]!);
        }
    }

    private static IEnumerable<VoiceFile> Installed(string folder)
    {
        foreach ((string name, string words, float? seconds) in cues)
        {
            yield return VoiceFile.Of($"{folder}/{name}.ogg", words, seconds);
        }

        for (int number = 1; number <= Groups; number++)
        {
            // The unit changes the wording, not only the ending: 2 becomes "liang3 ci4" here but
            // "er4" as a plain number.
            yield return VoiceFile.Of($"{folder}/times/{number}.ogg", Numerals.Of(number, "ci4"));
            yield return VoiceFile.Of($"{folder}/seconds/{number}.ogg", Numerals.Of(number, "miao3"));
            if (number <= Numbers)
            {
                yield return VoiceFile.Of($"{folder}/number/{number}.ogg", Numerals.Of(number));
            }
        }

        yield return new VoiceFile($"{folder}/tick.ogg", Tones.Tick);
        yield return new VoiceFile($"{folder}/countdown.ogg", CountDown);
        yield return new VoiceFile($"{folder}/music.ogg", Tones.Music);
    }

    /// <summary>Three, two, one: a second each.</summary>
    private static short[] CountDown()
    {
        // Two samples, left and right, for each moment of three seconds. What no word fills stays
        // zero and is heard as silence.
        short[] all = new short[3 * SoundClip.Rate * 2];
        for (int i = 0; i < 3; i++)
        {
            short[] number = VoiceFile.Spoken(Numerals.Of(3 - i));
            // A word longer than a second is cut, so it can't run into the next one or past the
            // end of the array. The words start at seconds 0, 1 and 2.
            number.AsSpan(0, Math.Min(number.Length, SoundClip.Rate * 2)).CopyTo(all.AsSpan(i * SoundClip.Rate * 2));
        }

        return all;
    }

    /// <summary>The object on which a training is heard: three voices beside that of the cues.</summary>
    private static void WriteTemplate(string target)
    {
        var root = new TemplateNode { Name = "TrainController" };
        TemplateNode player = root.Add(new TemplateNode { Name = "AudioPlayer" });
        var voices = new Dictionary<string, TemplateComponent>();
        // These names serve twice: as keys for the settings below and as the field names on the
        // AudioPlayer component.
        foreach (string name in new[] { "CueAudio", "RemindAudio", "CountAudio", "BgAudio" })
        {
            voices[name] = new TemplateComponent("SoundSource");
            player.Components.Add(voices[name]);
        }

        // The background voice repeats, which suits music made to join its own beginning, and it
        // is quieter than its given volume of 1 would be.
        voices["BgAudio"].Fields["IsLooping"] = true;
        voices["BgAudio"].Fields["Volume"] = 0.35f;
        var whole = new TemplateComponent("AudioPlayer");
        // The fields hold the very components that were added to the player node, not new ones, so
        // the player refers to sources on its own object.
        foreach ((string name, TemplateComponent voice) in voices)
        {
            whole.Fields[name] = voice;
        }

        player.Components.Add(whole);
        using FileStream file = File.Create(Path.Combine(target, "templates", "TrainController.glb"));
        TemplateWriter.Write(root, file);
    }
}
