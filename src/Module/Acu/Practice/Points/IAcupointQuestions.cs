using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A view on whose body acupoints are asked.</summary>
public interface IAcupointQuestions
{
    ACUData? acuData { get; }

    /// <summary>The paper that the scene works through.</summary>
    PaperList? Paper { get; }

    /// <summary>Bones and muscles can be picked; nothing is asked meanwhile.</summary>
    bool AnatomyFlag { get; set; }

    ACULineManager LineManager { get; }

    /// <summary>The sphere of an acupoint; none for an unknown name.</summary>
    SceneObject? Ask(string name);
}
