using System.Collections;
using System.Diagnostics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A way of cutting. What the line touches lights up while it is drawn, and is cut when a side was chosen.</summary>
public abstract class BaseCut : Component
{
    /// <summary>Showing pieces may take this much of a frame.</summary>
    private const float MostMilliseconds = 8;

    private readonly HashSet<Model> lit = [];

    public FullAnatomyModelView? View { get; set; }

    /// <summary>There is something to cut.</summary>
    public bool HasParts => lit.Count > 0;

    protected IEnumerable<Model> Lit => lit.Where(part => !part.IsGone);

    /// <summary>Cuts what is lit.</summary>
    /// <param name="keepsPositive">Keeps the side to which the plane's normal points.</param>
    internal abstract IEnumerator Cut(System.Numerics.Plane plane, bool keepsPositive);

    internal virtual void Begin() => LetGo();

    internal void Follow(CutLine line)
    {
        HashSet<Model> touched = [.. Touched(line)];
        foreach (Model part in lit.Except(touched).ToArray())
        {
            LetGo(part);
        }

        LightUp(touched);
    }

    /// <summary>The line is finished.</summary>
    internal virtual void End(CutLine line)
    {
    }

    internal void LetGo()
    {
        foreach (Model part in lit.ToArray())
        {
            LetGo(part);
        }
    }

    internal abstract IEnumerable<Model> Touched(CutLine line);

    protected void LightUp(IEnumerable<Model> parts)
    {
        foreach (Model part in parts)
        {
            if (lit.Add(part))
            {
                part.ApplyModel(ModelOperaType.Highlight);
            }
        }
    }

    /// <summary>
    /// Cuts parts: their surfaces on all cores, then as many a frame as nobody notices. Whoever leaves meanwhile keeps
    /// what has been cut.
    /// </summary>
    private protected IEnumerator Cut(CutStep step, IEnumerable<string> names)
    {
        var waiting = new Queue<CutStep.Waiting>();
        try
        {
            long start = Stopwatch.GetTimestamp();
            foreach (string name in names)
            {
                Guard.Run(name, () =>
                {
                    if (step.Begin(name) is { } work)
                    {
                        waiting.Enqueue(work);
                    }
                });
                if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > MostMilliseconds)
                {
                    yield return null;
                    start = Stopwatch.GetTimestamp();
                }
            }

            while (waiting.TryPeek(out CutStep.Waiting? next))
            {
                if (!next.Work.IsCompleted || Stopwatch.GetElapsedTime(start).TotalMilliseconds > MostMilliseconds)
                {
                    yield return null;
                    start = Stopwatch.GetTimestamp();
                    continue;
                }

                waiting.Dequeue();
                Guard.Run(next.Name, () =>
                {
                    if (!step.Finish(next))
                    {
                        Missed(step, next.Name);
                    }
                });
            }

            AllCut(step);
        }
        finally
        {
            foreach (CutStep.Waiting left in waiting)
            {
                left.Copy.Destroy();
            }

            if (!World.IsQuitting)
            {
                step.End();
            }
        }
    }

    /// <summary>The plane has left a part as good as whole.</summary>
    private protected virtual void Missed(CutStep step, string part)
    {
    }

    /// <summary>Place for what else belongs to the step.</summary>
    private protected virtual void AllCut(CutStep step)
    {
    }

    protected static Model? PartOf(SceneObject thing, FullAnatomyModelView view) =>
        thing.Get<Model>() is { isActive: true } part && view.CurrentModelData.GetValueOrDefault(part.PartName) == part
        && view.GetCanCutModelsList().Contains(part.PartName)
            ? part
            : null;

    protected override void SwitchedOff() => LetGo();

    private void LetGo(Model part)
    {
        lit.Remove(part);
        if (!part.IsGone)
        {
            part.ApplyModel(ModelOperaType.CancelHighlight);
        }
    }
}
