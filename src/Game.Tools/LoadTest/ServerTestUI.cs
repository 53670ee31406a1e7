using Engine;
using KVX;
using QVFW;

namespace ServerTestScene;

/// <summary>The form for developers that sends the server many requests at once.</summary>
public sealed class ServerTestUI : BaseUIForm
{
    private static readonly PerWorld<Camera?> sprites = new(() => null);
    private static readonly PerWorld<SceneObject?> testForm = new(() => null);

    public static Camera? spriteCamera => sprites.Value;

    public static SceneObject? _TRANFORM => testForm.Value;

    public string mClassFullName { get; private set; } = "";

    public ViewHolder viewHolder { get; private set; } = null!;

    // The form is driven by its mediator alone, so none of the usual steps of forms apply.
    protected override void Created()
    {
        testForm.Value = Object;
        mClassFullName = GetType().FullName!;
        CurrentUIType.UIForms_Type = UIFormType.Normal;
        CurrentUIType.UIForms_ShowMode = UIFormShowMode.Normal;
        CurrentUIType.UIForm_LucencyType = UIFormLucenyType.Lucency;
        VantorFunction.Behaviour.Add(mClassFullName, this);
        sprites.Value = World.Find("Main Camera")?.Get<Camera>();
        viewHolder = new ViewHolder(Object);
        Facade.GetInstance().RegisterMediator(new ServerTestUIMediator { ViewComponent = this });
    }

    protected override void UnInitForm()
    {
        Facade.GetInstance().RemoveMediator<ServerTestUIMediator>();
        VantorFunction.Behaviour.Remove(mClassFullName, this);
    }

    public sealed class ViewHolder(SceneObject form)
    {
        public readonly Button loadButton = ThisFunction.FindButton(form, "reloadButton")!;
        public readonly Button startButton = ThisFunction.FindButton(form, "startButton")!;

        /// <summary>How many ask, and how often each.</summary>
        public readonly Text text_thread = ThisFunction.FindText(form, "text_thread")!;
        public readonly Text text_thread2 = ThisFunction.FindText(form, "text_thread2")!;

        /// <summary>How many have begun, and how many requests have ended.</summary>
        public readonly Text resultText = ThisFunction.FindText(form, "resultText")!;
        public readonly Text resultEndText = ThisFunction.FindText(form, "resultEndText")!;

        /// <summary>Until the latest answer, and until the first.</summary>
        public readonly Text timeLength = ThisFunction.FindText(form, "timeLength")!;
        public readonly Text timeLengthFirst = ThisFunction.FindText(form, "timeLengthFirst")!;
    }
}
