using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The numbered texts in the language of now.</summary>
public sealed class MultiLanguageSystem
{
    public static MultiLanguageSystem Instance => World.Current.Single<MultiLanguageSystem>();

    public string GetTxtContent(int id) => "";
}
