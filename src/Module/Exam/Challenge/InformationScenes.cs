/*
 * Opens three pages of fixed text that differ only in their layout. Each scene passes a component
 * name to the shared ChallengeTextFunction, and the page class with the same name in its attribute
 * shows it. ChallengeTextPage wires the way back for all three.
 */
namespace Kelto.Module;

/// <summary>A page whose texts stand in its layout, with one of two ways back.</summary>
public abstract class ChallengeTextPage : GPanel<ChallengeTextFunction>
{
    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // A layout has only one of the two buttons, so neither may be required.
        On("_back", BindingFunction.GotoBack, mayLack: true);
        On("_close", BindingFunction.GotoBack, mayLack: true);
    }
}

public sealed class ChallengeTextFunction(BaseKeltoScene scene, string component) : ChallengePageFunction(scene, component);

/// <summary>How stages are passed.</summary>
public sealed class PassThroughRulesScene() : ChallengePageScene(nameof(PassThroughRulesScene))
{
    /// <summary>
    /// The rules lie over the page as an overlay, while the other two texts open as popups.
    /// </summary>
    public static void Build() => Open(new PassThroughRulesScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ChallengeTextFunction(this, "PassThroughRules");
}

/// <summary>What gives points.</summary>
public sealed class IntegralRuleScene() : ChallengePageScene(nameof(IntegralRuleScene))
{
    public static void Build() => Open(new IntegralRuleScene(), AddScentType.Popup);

    protected override BaseSceneFunction MakePage() => new ChallengeTextFunction(this, "IntegralRule");
}

/// <summary>How stamina comes back.</summary>
public sealed class RecoveryTipScene() : ChallengePageScene(nameof(RecoveryTipScene))
{
    public static void Build() => Open(new RecoveryTipScene(), AddScentType.Popup);

    protected override BaseSceneFunction MakePage() => new ChallengeTextFunction(this, "RecoveryTips");
}

/// <summary>
/// The component name must equal the one that MakePage passes, or function and page don't find each
/// other.
/// </summary>
[CustomGComponent("JPChallengePage", "PassThroughRules")]
public sealed class PassThroughRulesSceneFgui : ChallengeTextPage;

[CustomGComponent("JPChallengePage", "IntegralRule")]
public sealed class IntegralRuleSceneFgui : ChallengeTextPage;

[CustomGComponent("JPChallengePage", "RecoveryTips")]
public sealed class RecoveryTipSceneFgui : ChallengeTextPage;
