using System.Globalization;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The vessels and the heart with moving blood. Switches show and hide whole circulations, and the arrows.</summary>
public sealed class CirculatorySystemModelView : AnatomyModelView
{
    private const string Vessels = "XingZhang_XueYe_ani";
    private const string Heart = "XYXHXinZang";
    private const string Arrows = "daoju";

    private SceneObject? _daoJuObj;

    private CirculatorySystemModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : base(scene, noun, id, place, 0, 0, 0, 0, [], [.. CirculatorySystemEnum.HeartBlood]) => AnimationFlag = true;

    private CirculatorySystemModelView(BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 place, PPTRkeyMode mode)
        : base(scene, mark, id, place, mode, 0, 0, 0, 0, [], [.. CirculatorySystemEnum.HeartBlood]) => AnimationFlag = true;

    public static CirculatorySystemModelView Create(BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 location) =>
        new(scene, noun, functionId, location);

    public static CirculatorySystemModelView Create(
        BaseKeltoScene scene, MarkerEntity marker, FunctionID functionId, Vector3 location, PPTRkeyMode pptRkeyMode) =>
        new(scene, marker, functionId, location, pptRkeyMode);

    /// <summary>Shows the blood of body and heart, and lets it flow when both are there.</summary>
    internal static void Play(Func<string, SceneObject?> find, bool fromStart)
    {
        SceneObject[] found = [.. new[] { Vessels, Heart }.Select(find).OfType<SceneObject>()];
        Array.ForEach(found, part => part.IsOn = true);
        TimelinePlayer[] players = [.. found.Select(part => part.Get<TimelinePlayer>()).OfType<TimelinePlayer>()];
        if (players.Length < 2)
        {
            return;
        }

        foreach (TimelinePlayer player in players)
        {
            player.Time = fromStart ? 0 : player.Time;
            player.Play();
        }
    }

    /// <summary>Arrows come and go with the vessels along which they point.</summary>
    internal static void ShowArrows(Func<string, SceneObject?> find, string choice, bool isShown) => find(Vessels)?.Find($"{Arrows}/{choice}")?.IsOn = isShown;

    /// <summary>Marks keep it.</summary>
    public bool GetDaoJuVisibleState() => _daoJuObj.Alive() is { IsOn: true };

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        _daoJuObj = LoadTemplate.instance.FindTemplateInstance(Vessels, this)?.Find(Arrows);
        if (_daoJuObj is { } arrows)
        {
            bool? kept = BookMark is { } mark ? (bool.TryParse($"{mark.ParamsData}", out bool isShown) ? isShown : arrows.IsOn) : null;
            arrows.IsOn = kept ?? true;
            ChangeDaoJuLayer();
        }

        Play(fromStart: true);
        UpdateDisplayModelsListInformation();
    }

    public override void Open()
    {
        base.Open();
        Play(fromStart: false);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.SwitchCirculatiryModelState
                when para is string text && text.Split(',') is [var id, var flag]
                    && int.TryParse(id, CultureInfo.InvariantCulture, out int type) && bool.TryParse(flag, out bool isOpen):
                OnSwitchData(type, isOpen);
                break;
            case SceneMessageCMD.SwitchCirculatiryJtState when bool.TryParse(para as string, out bool isShown):
                _daoJuObj.Alive()?.IsOn = isShown;
                break;
        }
    }

    /// <summary>The blood that rests in the heart takes the place of the moving one.</summary>
    public void OnSwitchData(int type, bool isOpen)
    {
        string id = type.ToString(CultureInfo.InvariantCulture);
        SetModelsVisible(ConditionsV2Defined.GetInstance().GetModelListByChoiceId(id) ?? [], isOpen);
        ShowArrows(name => LoadTemplate.instance.FindTemplateInstance(name, this), id, isOpen);
        if (type == CirculatorySystemEnum.XYXH3)
        {
            SetModelsVisible(CirculatorySystemEnum.HeartBlood, !isOpen);
        }
    }

    private void ChangeDaoJuLayer()
    {
        foreach (MeshRenderer part in _daoJuObj!.AllBelow<MeshRenderer>(alsoOff: true))
        {
            part.Object.Layer = ModelLayer;
        }
    }

    private void Play(bool fromStart) => Play(name => LoadTemplate.instance.FindTemplateInstance(name, this), fromStart);
}
