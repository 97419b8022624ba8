using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Taps on the parts of the older views, and the switch that holds all taps on models back.</summary>
public sealed partial class ModelClickController : Component
{
    private sealed class Listeners
    {
        public Action<SceneObject?>? SingleClick { get; set; }
    }

    /// <summary>Every tap, with the picked object or none.</summary>
    public static event Action<SceneObject?>? OnSingleClickEvent
    {
        add => Kept.SingleClick += value;
        remove => Kept.SingleClick -= value;
    }

    public static ModelClickController? instance => ScenePlaced.Find<ModelClickController>();

    /// <summary>Views of bone details handle double taps themselves.</summary>
    public bool isDoubleClickOpen { get; set; } = true;

    /// <summary>A double tap brings its part to the middle.</summary>
    public bool isOpenFocusModel { get; set; } = true;

    /// <summary>What the last tap picked.</summary>
    public SceneObject? rayTarget { get; private set; }

    private static Listeners Kept => World.Current.Single<Listeners>();

    /// <summary>Pauses and resumes every tap handler, also those of the newer views.</summary>
    public void SetClickActive(bool isActive)
    {
        kelto_log.kelto_write_log($"旧框架里模型是否可以点击-----{isActive}");
        if (isActive)
        {
            EventController.Instance.oneClickEventQueue.Play();
        }
        else
        {
            EventController.Instance.oneClickEventQueue.Pause();
        }
    }

    public void modelSelect(Vector3 point) => singleClick(findClickModel(point));

    /// <summary>Two quick taps on different parts are two taps.</summary>
    public void doubleClickCallback(Vector3 point)
    {
        SceneObject? first = rayTarget.Alive();
        SceneObject? second = findClickModel(point);
        if (first != second)
        {
            singleClick(second);
        }
        else if (isDoubleClickOpen)
        {
            doubleClick(second);
        }
    }

    /// <summary>The part under a finger; menus and markers in the scene count as nothing.</summary>
    public SceneObject? findClickModel(Vector3 point)
    {
        rayTarget = null;
        SceneObject? picked = Camera.Main is { } camera
            ? FingerPick.Under(camera, point, ModelMoves.LayersSeenBy(camera))
            : null;
        if (picked?.Tag is not (null or "RightMenu" or "kaya" or "kayachild"))
        {
            kelto_log.kelto_write_log("click to object name:" + picked.Name);
            rayTarget = picked;
        }

        return rayTarget;
    }

    public void singleClick(SceneObject? picked)
    {
        kelto_log.kelto_write_log("single click event and time.time==");
        if (picked is null)
        {
            TapNothing();
        }
        else if (ModelControll.instance is { } registry)
        {
            registry.CheckSelection();
            RecordPanelController.Record(() => new RecordItem { type = ActionType.ChooseModel, modelName = picked.Name });
            registry.ChooseModel(picked);
            if (picked.Get<Model>() is { } part)
            {
                SetModelInfo(part);
            }
        }

        Kept.SingleClick?.Invoke(picked);
        CameraSynchronization.instance?.RefrashLittleMap();
    }

    public void doubleClick(SceneObject? picked)
    {
        kelto_log.kelto_write_log("double click event");
        if (picked is null)
        {
            return;
        }

        RecordPanelController.Record(() => new RecordItem { type = ActionType.DoubleChoose, modelName = picked.Name });
        if (isOpenFocusModel && picked.Get<Model>() is not null && PublicData.instance.kevrNoun is { nounNo.Length: > 0, sceneType: "MODELS" })
        {
            SetTarget(picked);
        }
    }

    /// <summary>Glides to a part.</summary>
    public void SetTarget(SceneObject picked)
    {
        if (ModelControll.instance is { } registry)
        {
            string name = picked.Get<Model>() is { } part ? registry.NameOf(part) : picked.Name;
            OlderFocus.GoTo(registry.getModelPosition(name));
        }
    }

    /// <summary>A recorded tap.</summary>
    public void SingleClickByName(string name) => ModelControll.instance?.getModelByName(name);

    /// <summary>A recorded double tap.</summary>
    public void doubleClickByName(string name)
    {
        if (ModelControll.instance?.getModelByName(name) is { } part)
        {
            singleClick(part.Object);
        }
    }

    private static void TapNothing()
    {
        if (ModelControll.instance is { is_multi_Mode: false } registry)
        {
            registry.CancleSelect();
        }

        if (SceneManagement.instance is { CurrentMainScene.SceneType: "MODELS", CurrentSubScene: null } && ModelSearch.instance is { } search)
        {
            search.isSelectLayer = false;
        }

        EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");
    }
}
