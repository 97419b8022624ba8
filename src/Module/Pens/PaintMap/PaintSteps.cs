using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What was drawn, step by step: things that came, or things that were taken away.</summary>
internal sealed class PaintSteps
{
    private readonly Stack<Step> cloneStack = new();
    private readonly Stack<Step> undone = new();

    private sealed record Step(SceneObject[] Things, bool AreShown);

    public bool CanUndo => cloneStack.Count > 0;

    /// <summary>None before the first one.</summary>
    public object? Last => cloneStack.TryPeek(out Step? step) ? step : null;

    public bool CanRedo => undone.Count > 0;

    public void Do(SceneObject[] things, bool areShown)
    {
        if (things.Length > 0)
        {
            foreach (SceneObject thing in undone.Where(step => step.AreShown).SelectMany(step => step.Things))
            {
                thing.Destroy(); // nothing can bring it back any more
            }

            undone.Clear();
            cloneStack.Push(new Step(things, areShown));
            Show(things, areShown);
        }
    }

    public void Undo() => Move(cloneStack, undone, isBack: true);

    public void Redo() => Move(undone, cloneStack, isBack: false);

    private static void Move(Stack<Step> from, Stack<Step> to, bool isBack)
    {
        if (from.TryPop(out Step? step))
        {
            to.Push(step);
            Show(step.Things, step.AreShown != isBack);
        }
    }

    private static void Show(SceneObject[] things, bool areShown) => Array.ForEach(things, thing => thing.IsOn = areShown);
}
