using System.Collections;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Speech for the older desktop pages; texts are read aloud by the scene's own function.</summary>
public sealed class SpeechSynthesisCtrl
{
    public static SpeechSynthesisCtrl Instance => World.Current.Single<SpeechSynthesisCtrl>();

    public void Speak(string text)
    {
    }

    public IEnumerator SpeakSync(string text)
    {
        yield return null;
    }
}
